/*
 * Stages the daily and online gift popups over home. Daily and OnlineAt replace the saved reward
 * records before home is built, so that the popup opened afterwards finds the wanted day or
 * countdown.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The daily and the online gifts.</summary>
[Stages]
public static class GiftStages
{
    public static Stage DailyLesson => Daily(claimedDays: 0, claimedToday: false);
    public static Stage FourthDay => Daily(claimedDays: 3, claimedToday: false);
    public static Stage SeventhDay => Daily(claimedDays: 6, claimedToday: false);
    public static Stage WholeWeek => Daily(claimedDays: 7, claimedToday: true);

    /// <summary>
    /// Passes no saved state, so the tutorial is not marked as completed here, as OnlineAt does.
    /// </summary>
    public static Stage OnlineLesson => AtHome.Stage(14, OpenOnline);
    public static Stage Online => OnlineAt(freeIn: 0, watched: 1);
    public static Stage OnlineWaiting => OnlineAt(freeIn: 1448, watched: 3);

    private static Stage Daily(int claimedDays, bool claimedToday) =>
        AtHome.Stage(5, static _ => HomeUIRoot.PanelHome!.ShowPopupDailyReward(isAutoShow: false), data =>
        {
            var session = data.DataCollection.session.data;
            // An unclaimed gift needs one session day more than the claimed ones: 3 claimed days
            // give session day 4, while 7 claimed with today's included stay at 7.
            session.days = claimedToday ? claimedDays : claimedDays + 1;
            data.RewardModel.data.dailyRw = new() { days = claimedDays, dayClaimed = claimedDays, group = 1 };
        });

    private static Stage OnlineAt(int freeIn, int watched) => AtHome.Stage(14, OpenOnline, data =>
    {
        data.SetUpHasCompletedTutorial(LiveOpsFeature.OnlineRewards);
        data.RewardModel.data.onlineRw = new() { Countdown = 40000, CountdownFree = freeIn, lastRwIdx = watched };
    });

    private static void OpenOnline(HomeUIRoot home) => HomeUIRoot.PanelHome!.Open<PopupOnlineRewards>();
}
