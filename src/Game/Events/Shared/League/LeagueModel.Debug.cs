/*
 * Forces a league on, restarts, ends, rescores or joins its round, and describes the standings as
 * text. Turning on either stored switch calls Load at once, so the league reacts without waiting
 * for the next event. ResetAll, SetEndTime and SetScore edit the saved data and then call
 * RaiseChanged, which saves it and tells the screens.
 */
using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

// What the developers' options do to a league.
public abstract partial class LeagueModel<TData>
{
    /// <summary>
    /// Null until Init creates it; until then the switch reads false, and turning it on would
    /// throw.
    /// </summary>
    private RPlayerPrefBool? m_activeTestMode;
    private RPlayerPrefBool? m_activeFromMonToSun;

    /// <summary>A stored switch that forces the league on.</summary>
    public bool ToggleTestMode
    {
        get => m_activeTestMode is { Value: true };
        set
        {
            if (value == ToggleTestMode) return;
            m_activeTestMode!.Value = value;
            if (!value) return;
            Operation.enabled = true;
            Load();
        }
    }

    /// <summary>A stored switch that lets the league run all week.</summary>
    public bool ToggleActiveFromMonToSun
    {
        get => m_activeFromMonToSun is { Value: true };
        set
        {
            if (value == ToggleActiveFromMonToSun) return;
            m_activeFromMonToSun!.Value = value;
            if (value) Load();
        }
    }

    protected virtual string LogName => EventName;
    protected int SecondsToEnd => Math.Max(Round.endAt - Now, 0);

    public void ForceReset() => OpenRound(force: true);

    public virtual void ResetAll()
    {
        data.Round = new();
        // Cleared before OpenRound, because BeginRound copies configId into lastConfigId.
        data.configId = data.lastConfigId = data.maxPoint = data.onlineSeconds = data.joinAt = data.reachedAt = 0;
        data.hasGivenInfLives = data.hasSpurted = data.hasEverJoined = false;
        OpenRound(force: true);
        RaiseChanged();
    }

    /// <summary>
    /// An end one second ago makes HasEnded true; the state turns to Finished only at the next
    /// TryFinish, which UpdateTimers calls.
    /// </summary>
    public void ForceEnd() => SetEndTime(-1);

    public void SetEndTime(int secondsFromNow)
    {
        Round.endAt = Now + secondsFromNow;
        RaiseChanged();
    }

    public void SetScore(int score)
    {
        Round.score = Math.Max(score, 0);
        // Called for its side effect: it stores the rank that the new score earns, unless the
        // league is locked.
        GetRecords();
        RaiseChanged();
    }

    public void ForceJoin()
    {
        if (Round.State == State_.None) Join();
        else Log.Info($"[{LogName}] Already joined (state = {Round.State})");
    }

    public abstract string GetStatusString();

    /// <summary>The bots among the first three places, for the end of a status text.</summary>
    protected string DescribeLeadingBots() => string.Concat(
        (GetRecords().all ?? []).Take(3).Where(static row => !row.IsMyRecord).Select(static row => $" | Bot{row.Rank}: {(int)row.Score}"));

    protected string DescribeStandings(int topN)
    {
        // The list is null while the league is locked.
        if (GetRecords().all is not { Count: > 0 } rows) return "No records";
        var lines = rows.Take(topN)
            .Select(static row => $"#{row.Rank} {row.Name}: {(int)row.Score} pts{(row.IsMyRecord ? " ★YOU" : "")}\n");
        return $"=== TOP {topN} {EventName} ===\n{string.Concat(lines)}========================";
    }
}
