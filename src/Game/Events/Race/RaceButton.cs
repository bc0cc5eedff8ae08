using System.Collections;
using static LiveOps.Data.RaceRoundData;

namespace LiveOps.UI;

/// <summary>The race on the main page: it invites, shows the player's place and the time left, or offers the result.</summary>
public sealed class RaceButton : OnlineContestButton, ITweenTarget
{
    /// <summary>Bots overtake between two wins; the place is read again after these seconds.</summary>
    private const float SecondsBetweenRankings = 10;

    /// <summary>Outlives the home scene, so that only new points fly in.</summary>
    private static readonly PerRun<int?> s_lastShownScore = new();

    private int m_value;

    public int ProcessingValue { get; set; }
    public int CurrentValue => m_value;
    public UiRect TweenVFXMoveFrom => Face.FlightStart;
    public UiRect TweenVFXMoveTo => Face.Icon.Rect;

    private static RaceRoundData Round => Data.CompetitionData.race.round;

    public static SceneObject Build() => new RaceButton().Lay(FeatureFace.Build("feature-race", "side-blue"), new RaceTweenComponent());

    public Sprite GetTweenItemIcon() => Art.Get("race-wheel");

    public void SetValue(int value)
    {
        m_value = value;
        s_lastShownScore.Value = value;
        ProcessingValue = 0;
    }

    public void AddValue(int value) => m_value += value;

    /// <summary>Ranks the round anew and shows the player's place.</summary>
    public void RefreshRoundInfoText()
    {
        Data.CompetitionModel.GetRaceScoreSum(); // ranks the racers anew if one has moved
        Face.ShowRank(Round.IsInProgress ? Round.rank : 0);
    }

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<RaceRoundChangedEvent>(OnRoundChanged);
        base.OnEnabled();
        if (IsUnlocked) StartRoutine(IEFollowRank());
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<RaceRoundChangedEvent>(OnRoundChanged);

    protected override void OnStart() => SetValue(Math.Min(s_lastShownScore.Value ?? Round.score, Round.score));

    protected override void ShowState()
    {
        if (Round.score < m_value) SetValue(Round.score); // a new round counts from 0
        RefreshRoundInfoText();
        if (Round.State == State_.Racing) Face.ShowCountdown(static () => Round.Duration);
        else if (Round.State == State_.Finished) Face.ShowWord(Round.rank == 1 ? LocalizationCommon.Claim : LocalizationCommon.Finished);
        else Face.ShowWord(CompetitionTexts.Join);
    }

    protected override void Open(PanelHome home)
    {
        var shown = Round;
        Refresh();
        if (Round != shown) return; // a new week: the tap was meant for the old one
        if (Round.IsInProgress) home.ShowPanelRace(queue: false);
        else home.ShowPopupRaceStart(queue: false);
    }

    private void OnRoundChanged(RaceRoundChangedEvent e) => Refresh();

    private IEnumerator IEFollowRank()
    {
        var interval = Pause.Seconds(SecondsBetweenRankings);
        while (true)
        {
            yield return interval;
            if (Round.State == State_.Racing) RefreshRoundInfoText();
        }
    }
}

/// <summary>Flies the levels won in a running round into the race's button.</summary>
public sealed class RaceTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var round = DataManager.Instance.CompetitionData.race.round;
        return round.State == RaceRoundData.State_.Racing ? PlayProgressTweenTemplate(round.score, valuePerUnit: 1) : null;
    }
}
