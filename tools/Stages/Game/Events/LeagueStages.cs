/*
 * Stages the blitz and the delivery championship by playing them through their models on a shifted
 * clock. InBlitz and InDelivery pair a callback that resets a contest and adds wins before home is
 * built with one that acts once home stands. Finish serves as that second step for the won and
 * lost stages: it moves time on and then opens the panel.
 */
using LiveOps;
using LiveOps.Data;
using static Stages.Contests;

namespace Stages;

/// <summary>The blitz and the delivery championship, from the tease to the claim.</summary>
[Stages]
public static class LeagueStages
{
    private const int MinutesPerDay = 24 * 60;

    private static BlitzModel Blitz => DataManager.Instance.BlitzModel;
    private static DeliveryChampModel Delivery => DataManager.Instance.DeliveryChampModel;

    /// <summary>
    /// One day after the Thursday set by Contests.Prepare is Friday. No blitz is reset or scored,
    /// and the level is 35 instead of the usual 48.
    /// </summary>
    public static Stage BlitzTeased => Contests.Stage(static () => PassMinutes(MinutesPerDay), static () => { }, level: 35);
    public static Stage BlitzInvitation => InBlitz(0, static () => Panels.ShowPopupBlitzStart(queue: false));
    public static Stage BlitzNotice => InBlitz(4, static () => { }, 3);
    public static Stage BlitzStandings => InBlitz(6, OpenBlitz, 4.6f);
    public static Stage BlitzRules => InBlitz(0, static () => Panels.PushPanelToTop(LiveOps.UI.BlitzParts.Rules()), 2.6f);
    public static Stage BlitzMilestones => InBlitz(5, static () =>
    {
        // Claims what the 5 wins have earned before the milestone panel is shown.
        Blitz.ClaimAllBlitzMilestones();
        Panels.ShowPanelBlitzMilestoneStart(queue: false);
    });
    public static Stage BlitzWon => InBlitz(40, static () => Finish(OpenBlitz));
    public static Stage BlitzLost => InBlitz(1, static () => Finish(OpenBlitz));

    public static Stage DeliveryInvitation => InDelivery(0, static () => Panels.ShowPopupDeliveryChampStart(queue: false));
    public static Stage DeliveryGift => InDelivery(1, static () => { });
    public static Stage DeliveryStandings => InDelivery(12, OpenDelivery, 4);
    public static Stage DeliveryWon => InDelivery(90, static () => Finish(OpenDelivery));

    private static Stage InBlitz(int wins, Action act, float lookAfter = 2) => Contests.Stage(() => PlayBlitz(wins), act, lookAfter);

    private static Stage InDelivery(int wins, Action act, float lookAfter = 2) => Contests.Stage(() =>
    {
        // Scores start from nothing, so the count of wins alone decides the standing. The clock
        // stays on Thursday.
        Delivery.ResetAll();
        for (var i = 0; i < wins; i++) Delivery.AddScore(isHard: false);
    }, act, lookAfter);

    /// <summary>On Friday, with the gift for joining taken.</summary>
    internal static void PlayBlitz(int wins)
    {
        // The clock moves before the reset, so the blitz is reset with Friday as the current day.
        PassMinutes(MinutesPerDay);
        Blitz.ResetAll();
        Blitz.data.hasGivenInfLives = true;
        for (var i = 0; i < wins; i++) Blitz.AddScore(isHard: false);
    }

    private static void Finish(Action open)
    {
        Blitz.ClaimAllBlitzMilestones();
        // Makes the step already displayed equal to the step reached, so the two do not differ
        // when the panel opens.
        Blitz.data.displayedStep = Blitz.data.milestoneStep;
        // From Friday for the blitz, from Thursday for the delivery championship, one day passes
        // before the panel is opened.
        PassMinutes(MinutesPerDay);
        open();
    }

    private static void OpenBlitz() => Panels.ShowPanelBlitz(queue: false);

    private static void OpenDelivery() => Panels.ShowPanelDeliveryChamp(queue: false);
}
