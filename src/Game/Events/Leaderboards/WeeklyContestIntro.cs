/*
 * Builds the rules popup of the weekly contest and keeps its first line in step with the contest.
 * Build adds the component to the popup's owner, so enabling it reads the model, and a
 * WeeklyContestChangedEvent reads it again while it stays enabled. Both routes end in Refresh,
 * which picks one of two texts.
 */
namespace LiveOps.UI;

/// <summary>Sends the player to the last week's prize in the rules of the weekly contest, while one waits.</summary>
public sealed class WeeklyContestIntro : Component
{
    private readonly Label m_txtPoint = PopupIntroduction.Line();

    private static CompetitionModel Model => DataManager.Instance.CompetitionModel;

    public static PopupIntroduction Build()
    {
        var intro = new WeeklyContestIntro();
        var popup = PopupIntroduction.Build(
            Theme.Ribbon("").LocalizeLiveOps(LocalizationLiveOps.weekly_contest),
            (Ui.Picture("food-01-prawn", 220), intro.m_txtPoint),
            (Ui.Picture("feature-contest", 240), PopupIntroduction.Line().LocalizeLiveOps(LocalizationLiveOps.leaderboard_des)),
            (Ui.Picture("coffer-gold", 260), PopupIntroduction.Line().LocalizeLiveOps(LocalizationLiveOps.leader_board_des2)));
        popup.Owner.Add(intro);
        return popup;
    }

    protected override void OnEnabled()
    {
        // Events raised while the component was disabled did not reach it, so the text is read
        // afresh here.
        Refresh();
        EventDispatcher.AddListener<WeeklyContestChangedEvent>(OnWeeklyContestChanged);
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<WeeklyContestChangedEvent>(OnWeeklyContestChanged);

    private void OnWeeklyContestChanged(WeeklyContestChangedEvent e) => Refresh();

    private void Refresh()
    {
        // An ended, unclaimed contest may still have no rewards to give; the line then speaks of
        // points for wins.
        var isPrizeWaiting = Model.data.weeklyContest.AwaitsClaim && Model.GetWeeklyContestRewards() != null;
        m_txtPoint.Localize(isPrizeWaiting ? CompetitionTexts.PointAfterClaim : CompetitionTexts.PointForEachWin);
    }
}
