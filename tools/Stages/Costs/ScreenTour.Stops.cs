/*
 * Walks through the game's screens one stop at a time, giving Visit a name, an action that opens
 * the screen and sometimes a longer time. VisitHome starts with the pages, then opens single
 * panels, and then awaits the groups for gifts, offers, contests, pass, cauldron, results and a
 * lesson. VisitLevel does the same for panels inside a level, and VisitLessons enters levels that
 * teach something. Some stops first change shared game data, so the order of the lines matters:
 * the state must be set before the screen that shows it opens.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Vantle.UI;

namespace Stages;

// The screens of the tour. A new screen adds a line here.
public sealed partial class ScreenTour
{
    /// <summary>
    /// Sample rewards of three types (currency, timed, booster), shared by the stops that show a
    /// reward, so one popup has to lay out all three side by side.
    /// </summary>
    private static readonly RewardConfig[] s_rewards =
    [
        new(IDs.RwType.r_Currency, IDs.c_Coin, 40),
        new(IDs.RwType.r_InfDuration, IDs.inf_Live, 900),
        new(IDs.RwType.r_Booster, IDs.b_Magnet, 1),
    ];

    /// <summary>
    /// Looked up anew at each use, so no reference to an old home screen is kept. It needs a living
    /// HomeUIRoot; without one the first member access throws.
    /// </summary>
    private static HomeUIRoot Home => HomeUIRoot.Instance!;
    private static PanelHome Panels => HomeUIRoot.PanelHome!;

    private async Task VisitHome()
    {
        await VisitPage("Shop", SnapScrollPage.Tab.Shop);
        await VisitPage("Ranking", SnapScrollPage.Tab.Leaderboard);
        await VisitPage("Team", SnapScrollPage.Tab.Team);
        // Returns to the main page before the panels and the later stops that use PageMain.
        await VisitPage("Home again", SnapScrollPage.Tab.Main);
        await Visit("Settings", Panels.ShowPanelSetting);
        await Visit("Languages", static () => Panels.PushPanelToTop(PopupLanguage.Build()));
        await Visit("Profile", static () => Panels.Open<PanelEditProfile>());
        await Visit("Name", static () => Panels.Open<PopupEditUserName>());
        await Visit("More lives", Panels.ShowPanelBuyLive);
        await Visit("Before a level", Panels.ShowPanelStartGame);
        await Visit("Rating", static () => Panels.PushPanelToTop(LiveOps.UI.PopupRating.Build()));
        await Visit("Feedback", static () => Panels.PushPanelToTop(PopupFeedback.Build()));
        // The message gets two callbacks that do nothing, since the stop is only there to show it.
        await Visit("Message", static () => Panels.PushPanelToTop(PopupMessage.Build())!.InitMessage(
            new("Title", LocalizationCommon.Get(LocalizationCommon.Are_you_sure), static () => { }, static () => { })));
        await Visit("Mini shop", static () => PanelShop.Open());
        await VisitGifts();
        await VisitOffers();
        await VisitContests();
        await VisitPass();
        await VisitCauldron();
        await VisitResults();
        await VisitLessonAtHome();
    }

    /// <summary>
    /// Does by hand what the other stops leave to Visit, because a lesson is not one panel that can
    /// be opened. The focus, the pointer and the dialog are taken down one by one after the watch,
    /// and CloseAll runs on both sides so that neither neighbour overlaps the lesson.
    /// </summary>
    private async Task VisitLessonAtHome()
    {
        await CloseAll();
        Opening = "Lesson at home";
        LessonStages.PointAtPlay(Home);
        await Watch(Opening, seconds: 1);
        TutorialsManager.Instance!.DeactivateFocus();
        TutorialsManager.Instance.HidePointer();
        TutorialsManager.Instance.PanelTutorial.PanelDialog.Back();
        await CloseAll();
    }

    private async Task VisitGifts()
    {
        await Visit("Level chest", static () => Home.PageMain.BtnLevelChest!.Open());
        await Visit("Star chest", static () => Home.PageMain.BtnStarChest!.Open());
        await Visit("Daily rewards", static () => Panels.ShowPopupDailyReward(isAutoShow: false));
        await Visit("Online gifts", static () => Panels.Open<PopupOnlineRewards>());
        await Visit("Collection rules", static () => Panels.ShowPanelCollectionInfo());
        // Set before the collection opens, so that the panel is built with milestone 3 already in
        // the data.
        DataManager.Instance.QuestsModel.data.collection.milestone = 3;
        await Visit("Collection", static () => Panels.ShowPanelCollection(queue: false));
        await Visit("Rewards", static () => Panels.ShowPopupReward(s_rewards), seconds: 2);
        // Back is called as soon as the popup is shown, so the 2.5 seconds go to what follows from
        // it.
        await Visit("Gift", static () => Panels.ShowPopupRewardGift(s_rewards)!.Back(), seconds: 2.5f);
        await Visit("Chest", static () => Panels.ShowPopupBlitzChest(1, s_rewards));
    }

    private async Task VisitOffers()
    {
        IDs.Offer[] offers =
        [
            IDs.Offer.offer_Beginner, IDs.Offer.offer_Booster, IDs.Offer.offer_Seasonal, IDs.Offer.offer_KeepUp_2,
            IDs.Offer.offer_NoAds, IDs.Offer.offer_NoAds_Sale, IDs.Offer.offer_NoAdsBundle, IDs.Offer.offer_Weekend,
        ];
        // Each offer is put on sale before its popup is asked for. The enum name serves as the
        // stop's name, such as "offer_Beginner", so a new entry in the array needs no other text.
        foreach (var offer in offers)
        {
            OfferStages.PutOnSale(offer);
            // Forget drops the task, so the action returns without waiting for the popup to
            // finish. The lambda captures the offer and therefore cannot be static.
            await Visit(offer.ToString(), () => Panels.Offers.ShowPopupSpecialOffer(offer).Forget());
        }
        await Visit("Buy a power-up", static () => PopupBuyPowerUp.Open(IDs.PowerUp.p_Wand));
        await Visit("Endless sale", static () => Panels.ShowPanelEndlessSale(queue: false), seconds: 2);
    }

    /// <summary>
    /// Goes contest by contest, the invitation ahead of the contest itself. The calls pass queue:
    /// false, asking for the panel now and not behind others.
    /// </summary>
    private async Task VisitContests()
    {
        await Visit("Race invitation", static () => Panels.ShowPopupRaceStart(queue: false));
        await Visit("Race search", static () => Panels.ShowRaceSearchComponent(queue: false));
        await Visit("Race", static () => Panels.ShowPanelRace(queue: false));
        await Visit("Race rules", static () => Panels.PushPanelToTop(RaceStageIntro.BuildPopup()), seconds: 2);
        await Visit("Win-streak race invitation", static () => Panels.ShowPopupWinStreakRaceStart(queue: false).Forget());
        await Visit("Win-streak race", static () => Panels.ShowPanelWinStreakRace(queue: false).Forget());
        await Visit("Win-streak race rules", static () => Panels.PushPanelToTop(WinStreakRaceIntro.Build()), seconds: 2);
        await Visit("Blitz invitation", static () => Panels.ShowPopupBlitzStart(queue: false));
        await Visit("Blitz", static () => Panels.ShowPanelBlitz(queue: false));
        await Visit("Blitz milestones", static () => Panels.ShowPanelBlitzMilestoneStart(queue: false));
        await Visit("Blitz rules", static () => Panels.PushPanelToTop(BlitzParts.Rules()), seconds: 2);
        await Visit("Delivery champ invitation", static () => Panels.ShowPopupDeliveryChampStart(queue: false));
        await Visit("Delivery champ", static () => Panels.ShowPanelDeliveryChamp(queue: false));
    }

    private async Task VisitPass()
    {
        await Visit("Battle pass start", static () => Panels.ShowPopupBattlePassStart().Forget());
        await Visit("Battle pass", static () => Panels.ShowPanelBattlePass().Forget());
        await Visit("Battle pass sale", static () => Panels.ShowPopupBattlePassSale(addToQueue: false, null).Forget());
        await Visit("Battle pass bought", static () => Panels.ShowPopupBattlePassActive(s_rewards).Forget());
        await Visit("Bonus bank", static () => Panels.Open<PopupBattleBonusBankReward>()!.Init(1250));
        await Visit("Battle pass end", static () => Panels.ShowPopupBattlePassEnd().Forget());
    }

    private async Task VisitCauldron()
    {
        // One activated cauldron serves all the stops below, so what an earlier stop does to it
        // carries over to the next.
        var cauldron = CauldronStages.Activated();
        await Visit("Cauldron invitation", () => cauldron.ShowPopupMagicCauldronStart(queue: false).Forget());
        await Visit("Cauldron rules", () => cauldron.ShowPopupMagicCauldronInfo().Forget(), seconds: 2);
        // Comes after the rules and before StartEvent opens the main view.
        cauldron.OnConfirmShowTooltipRw();
        await Visit("Cauldron", () => cauldron.StartEvent());
        await Visit("Cauldron stages", () => cauldron.ShowPopupMagicCauldronStage().Forget());
        await Visit("Cauldron last chance", () => cauldron.ShowPopupMagicCauldronLastChance().Forget());
        await Visit("Cauldron end", () => cauldron.ShowPopupMagicCauldronEnd().Forget());
    }

    private async Task VisitResults()
    {
        await Visit("Race chest", static () => Panels.ShowPopupRewardChest(1, ChestType.GrillRushStage2, s_rewards));
        await Visit("Delivery champ chest", static () => Panels.ShowPopupDeliveryChampChest(1, s_rewards));
        // The range makes a new array with the coin reward alone, which is sent towards the play
        // button.
        await Visit("Flying reward", static () => Panels.ShowPopupRewardFlyIn(s_rewards[..1], Home.PageMain.PlayButton, "Title"));
        await Visit("Win-streak race gathering", static () => Panels.Open<PopupWinStreakRaceReady>());
        // Prepares a race with 7 wins, so the panel already visited among the contests now shows
        // another state; it gets 5 seconds.
        WinStreakRaceStages.Race(wins: 7);
        await Visit("Win-streak race won", static () => Panels.ShowPanelWinStreakRace(queue: false).Forget(), seconds: 5);
    }

    /// <summary>
    /// Needs a running level, since the panels replace one another on MainScreen.
    /// </summary>
    private async Task VisitLevel()
    {
        await Visit("Pause", static () => MainScreen.Replace<PopupPause>());
        await Visit("Buy a booster", static () => MainScreen.Replace<PopupBooster>()!.SetBoosterType(IDs.Booster.b_Magnet));
        await Visit("Add a box", static () => MainScreen.Replace<PopupAddBox>());
        // Gives the level 18 earned stars before the lose warning opens.
        DataManager.Transitioned.StarsEarnedInCurrentLevel = 18;
        await Visit("Lose warning", static () =>
            MainScreen.Replace<PopupLoseWarning>()!.Init(LocalizationCommon.Are_you_sure, static () => { }, static () => { }));
        // The inner panel is built first and handed to the outer one as its successor, which makes
        // a chain of two.
        await Visit("Quit chain", static () =>
            PanelRoot.PushOuterPanel(typeof(MainScreen), QuitPanel.Build(nextQuitPanel: QuitPanel.Build())));
        await Visit("Continue", static () => MainScreen.Replace<PopupContinue>());
        await Visit("Level failed", static () => MainScreen.Replace<PopupLevelFailed>());
        await Visit("Out of lives", static () => MainScreen.Replace<PopupOutOfLive>());
        // Raises the game's own result event instead of opening a panel. With no handler attached
        // the delegate is null and the call throws.
        await Visit("Win", static () => GameDirector.EventDispatcher.GameResultDisplayed!(true), seconds: 5);
    }

    /// <summary>
    /// Level 6 brings up the booster popup, and clicking its claim button leads on to the lesson.
    /// ExpectLesson is asked only after 3 seconds of watching. Level 1 comes last and is just
    /// entered.
    /// </summary>
    private async Task VisitLessons()
    {
        await EnterLevel("Booster unlocked", level: 6);
        Opening = "Booster lesson";
        // A missing popup, a changed path "Frame/Claim" or a lost button ends the tour here with
        // an exception, so renaming those objects means changing this line too.
        Scenes.FindFirst<PopupUnlockBooster>()!.Owner.Find("Frame/Claim")!.Get<Button>()!.Click();
        await Watch(Opening, seconds: 3);
        ExpectLesson("Booster lesson");
        await EnterLevel("First lesson", level: 1);
    }
}
