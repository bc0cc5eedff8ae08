using Newtonsoft.Json;

namespace Vantle.Data.JObject;

/// <summary>How often and how long somebody has played.</summary>
public sealed class SessionData : JObjectData
{
    /// <summary>In all, today, this week, this month.</summary>
    public int[] sessions = new int[4];
    /// <summary>Days with play, and the run of such days up to now.</summary>
    public int days, daysStreak;
    /// <summary>Seconds.</summary>
    public double activeTime;
    public int lastActive, firstActive;
    public string installVersion = "", updateVersion = "";
    /// <summary>The local midnight that began the day which was counted last; 0 in older saves.</summary>
    public int countedDay;

    [JsonIgnore] public int SessionsTotal { get => sessions[0]; set => sessions[0] = value; }
    [JsonIgnore] public int SessionsDaily { get => sessions[1]; set => sessions[1] = value; }
    [JsonIgnore] public int SessionsWeekly { get => sessions[2]; set => sessions[2] = value; }
    [JsonIgnore] public int SessionsMonthly { get => sessions[3]; set => sessions[3] = value; }

    /// <summary>Records the running version, and takes it for the installed one if there is none yet.</summary>
    public void StampVersion()
    {
        updateVersion = Application.FullVersion;
        if (installVersion.Length == 0) installVersion = updateVersion;
    }

    /// <summary>Seconds since the player was last seen; 0 at the first start and when the clock went back.</summary>
    public int GetOfflineSeconds() => lastActive < 1 ? 0 : Math.Max(0, TimeHelper.GetNowTimestamp(true) - lastActive);

    public override bool Load(string json)
    {
        var loaded = base.Load(json);
        if (sessions is not { Length: >= 4 }) sessions = new int[4];
        return loaded;
    }
}
