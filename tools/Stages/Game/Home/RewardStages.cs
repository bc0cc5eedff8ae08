/*
 * Shows the same set of sample rewards in the different views and popups of the game. Views lays
 * them out on a bare screen, while the other stages open home at level 9 and then show a popup.
 * Opened is the shared path for chests and gifts that are to be seen open.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Toolkit;
using static LiveOps.IDs;

namespace Stages;

/// <summary>The ways to show rewards.</summary>
[Stages]
public static class RewardStages
{
    /// <summary>
    /// Order matters, as stages take rewards by position: the first three are coins, unlimited
    /// lives and a magnet, and Doubling uses the second.
    /// </summary>
    private static readonly RewardConfig[] s_rewards =
    [
        new(RwType.r_Currency, c_Coin, 40),
        new(RwType.r_InfDuration, inf_Live, 900),
        new(RwType.r_Booster, b_Magnet, 1),
        new(RwType.r_PowerUp, p_Hammer, 2),
        new(RwType.r_MaxLive, 0, 1),
        new(RwType.r_Avatar, 4, 1),
        new(RwType.r_AvatarFrame, 7, 1),
        new(RwType.r_Booster, b_Shuffle, 3),
    ];

    private static PanelHome Panels => HomeUIRoot.PanelHome!;

    /// <summary>
    /// Richest means the most entries, not the highest amounts: a row of five small rewards beats
    /// one of three large ones. It needs at least one row in the remote config.
    /// </summary>
    private static RewardConfig[] RichestStarChest =>
        DataManager.Instance.RemoteConfig.star_chests_config.value.configs.MaxBy(static row => row.GetRewards().Length)!.GetRewards();

    public static Stage Views => new(static () =>
    {
        var bubble = BubbleReward.Build().At(0, -800);
        var ground = Ui.Box("Units").With([new PictureUnits(), bubble]);
        Scenes.Active.Add(Ui.Screen("Screen").With([Theme.PageGround(), ground]));
        for (var i = 0; i < s_rewards.Length; i++)
        {
            // Rows go down by 185: the first is at 860 and the eighth at -435, which keeps them
            // above the bubble at -800.
            var y = 860 - 185 * i;
            ground.Add(RewardView.Build().At(-300, y)).Init(s_rewards[i]);
            ground.Add(RewardIcon.Build(maxLiveHeart: true).At(0, y)).Init(s_rewards[i]);
            ground.Add(RewardViewInf.Build().At(300, y)).Init(s_rewards[i]);
        }
        // The bubble gets its rewards before it is shown.
        bubble.SetData(s_rewards[..3]);
        bubble.Show();
    });

    public static Stage One => AtHome.Stage(9, static _ => Panels.ShowPopupReward(s_rewards[..1]), lookAfter: 2);
    public static Stage Many => AtHome.Stage(9, static _ => Panels.ShowPopupReward(s_rewards), lookAfter: 2);
    /// <summary>Prizes of all events at once.</summary>
    public static Stage PastRounds => AtHome.Stage(9, static _ =>
    {
        // OfType drops features whose title is null, so the joined text has no gaps.
        var events = HomeFeatures.All.Select(static feature => feature.Title).OfType<string>();
        Panels.ShowPopupReward(s_rewards, pOccasion: string.Join(", ", events));
    }, lookAfter: 2);
    /// <summary>
    /// Leaves the gift as it first appears; OpenGift shows the same two rewards but goes through
    /// Opened.
    /// </summary>
    public static Stage ClosedGift => AtHome.Stage(9, static _ => Panels.ShowPopupRewardGift(s_rewards[..2]));
    public static Stage OpenGift => Opened(static () => Panels.ShowPopupRewardGift(s_rewards[..2]));
    public static Stage OpenChest => Opened(static () => Panels.ShowPopupRewardGift(RichestStarChest, ChestType.StarChest));
    public static Stage CrowdedChest => Opened(static () => Panels.ShowPopupRewardGift(s_rewards, ChestType.LevelChest));
    public static Stage BlitzChest =>
        Opened(static () => Panels.ShowChest<PopupRewardBlitzChest>(s_rewards[..5], ChestType.ChiliRank1, ""));

    public static Stage RaceChest => Opened(static () => Panels.ShowPopupRewardChest(1, ChestType.GrillRushStage2, s_rewards[..4]));

    public static Stage FlyIn => AtHome.Stage(9, static home =>
    {
        var title = LocalizationCommon.Get(LocalizationCommon.Congratulation);
        // The star chest's button is the target of the flight, so home must have built it.
        Panels.ShowPopupRewardFlyIn(s_rewards[..3], home.PageMain.BtnStarChest!.TweenVFXMoveTo, title);
    }, lookAfter: 2);

    public static Stage Doubling => AtHome.Stage(9, static home =>
    {
        // A real view is put on the page first, because the popup's tween takes its owner as the
        // place to start from.
        var view = home.PageMain.Owner.Add(RewardView.Build().At(300, 700));
        view.Init(s_rewards[1]);
        home.TweenFXManager.ShowPopupTweenReward(s_rewards[1], view.Owner, null, pCanX2: true, "collection");
    }, lookAfter: 3.4f);

    public static Stage BonusBank => AtHome.Stage(9, static _ => Panels.Open<PopupBattleBonusBankReward>()!.Init(1250), lookAfter: 2);

    /// <summary>
    /// Calls Back on the popup as soon as it is shown, which moves it on from closed to open. The
    /// callback must return a popup, since a null would throw here. The look of 2.5 leaves time for
    /// the opening.
    /// </summary>
    private static Stage Opened(Func<PopupRewardChest?> show) => AtHome.Stage(9, _ => show()!.Back(), lookAfter: 2.5f);
}
