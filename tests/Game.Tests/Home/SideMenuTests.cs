/*
 * Checks the feature buttons at the sides of the main page: which of them a menu builds and in
 * what order, when a button is hidden, teased or open, what its labels say in two languages, and
 * whether a full page keeps them apart. The home scene is brought up first, through Arrive,
 * AtHome.Open or AtHome.ReachLevel. Then a test changes the level, page, language or window size
 * and, where the screen is to follow, lets frames run before it looks. Sample is a button whose
 * unlock level the test picks, so that these rules can be tried without a real event behind them.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Stages;

namespace GameTests;

public sealed class SideMenuTests : HomeSession
{
    /// <summary>
    /// IsEnabled is fixed to true, so only the level given to Build decides whether the button is
    /// hidden, teased or open.
    /// </summary>
    private sealed class Sample : TeaseableFeatureButton
    {
        private int _unlockLevel;

        public override bool IsEnabled => true;
        public override int UnlockLevel => _unlockLevel;
        /// <summary>
        /// Teasing begins two levels early: a button for level 11 shows itself from level 9, one
        /// for level 12 only from level 10.
        /// </summary>
        public override int TeaseLevel => _unlockLevel - 2;

        /// <summary>
        /// With the default of 0 both levels lie below any the tests arrive with, so such a button
        /// is simply open.
        /// </summary>
        public static SceneObject Build(string name, int unlockLevel = 0) =>
            new Sample { _unlockLevel = unlockLevel }.Lay(FeatureFace.Build("icon-star", "side-blue")).Named(name);
    }

    [Fact]
    public void ButtonsStandByUnlockLevelAndOneThatFailsToLoadIsLeftOut()
    {
        Arrive(9);
        // The list order differs from the expected one on purpose: "featureless" is listed first
        // and must end up last, while "fixed" is listed last and goes to the front by its
        // siblingIndex of 0. "closed" belongs to a feature that must not appear at level 9.
        var menu = Home.PageMain.Owner.Add(PageMainSideMenu.Build("Menu", [
            new(LiveOpsFeature.None) { template = Sample.Build("featureless") },
            new(LiveOpsFeature.StarChest) { template = Sample.Build("star") },
            new(LiveOpsFeature.LevelChest, "no such key"),
            new(LiveOpsFeature.LevelChest) { template = Sample.Build("level") },
            new(LiveOpsFeature.DeliveryChamp) { template = Sample.Build("closed") },
            new(LiveOpsFeature.StarChest) { template = Sample.Build("fixed"), siblingIndex = 0 },
        ]));
        App.Await(menu.CheckButtons());
        // The second check must not build the buttons twice. It does try the failing key again,
        // which is why two warnings are expected below.
        App.Await(menu.CheckButtons());

        Assert.Equal(["fixed", "level", "star", "featureless"], menu.Owner.Children.Select(static button => button.Name));
        // Null even though the second LevelChest entry has built the button named "level".
        Assert.Null(menu.GetButton(LiveOpsFeature.LevelChest));
        var warnings = Logged(LogLevel.Warning);
        Assert.Equal(2, warnings.Count(static line => line.Contains("[FeatureButton] Failed to load prefab for feature LevelChest")));
    }

    [Fact]
    public void TheContestsStandBelowThePassAndAboveTheCauldron()
    {
        AtHome.Open(Contests.Level, static data => Contests.Prepare(() =>
        {
            data.DeliveryChampModel.ResetAll();
            data.DataCollection.battlePass.OnRemoteConfigFetched();
        }));
        App.RunUntil(static () => Home.PageMain.initialized);
        string[] buttons = [.. App.Find("Stack/Contests").Children.Select(static button => button.Name)];
        // Only the two ends are pinned down. The contests between them may change places, so
        // DeliveryChampButton just has to be among them.
        Assert.Equal((nameof(BattlePassButton), nameof(MagicCauldronButton)), (buttons[0], buttons[^1]));
        Assert.Contains(nameof(DeliveryChampButton), buttons);
    }

    /// <summary>
    /// The player is at level 9 in each row. Level 12 is teased from 10, so the button is hidden;
    /// 11 is teased from 9, so it shows and a tap names the level; 9 is open, so a tap brings no
    /// toast.
    /// </summary>
    [Theory]
    [InlineData(12, false, false), InlineData(11, true, true), InlineData(9, true, false)]
    public void AButtonIsHiddenThenTeasedThenOpen(int unlockLevel, bool shown, bool teased)
    {
        Arrive(9);
        var button = Home.PageMain.Owner.Add(Sample.Build("Sample", unlockLevel));
        App.Run(.1f);
        // A hidden button cannot be tapped. It leaves no toast either, just as an open one, and
        // ActiveSelf tells those two apart.
        if (shown) App.Tap(button);
        var toast = MessagesManager.Instance.Owner.GetInChildren<Label>()?.Text;
        Assert.Equal((shown, teased ? "Opens at level 11" : null), (button.ActiveSelf, toast));
    }

    /// <summary>Leagues and the endless sale say it in words, and on their lock too.</summary>
    [Theory]
    [InlineData(nameof(RaceButton), 21, "LEVEL 23", "NIVEAU 23")]
    [InlineData(nameof(WinStreakRaceButton), 31, "LEVEL 33", "NIVEAU 33")]
    [InlineData(nameof(BattlePassButton), 24, "Lv. 26", "Niv. 26")]
    [InlineData(nameof(MagicCauldronButton), 40, "Lv. 42", "Niv. 42")]
    [InlineData(nameof(BlitzButton), 35, "Unlock Lv 37, LEVEL 37", "Dès le niv. 37, NIVEAU 37")]
    [InlineData(nameof(DeliveryChampButton), 45, "Unlock Lv 47, LEVEL 47", "Dès le niv. 47, NIVEAU 47")]
    [InlineData(nameof(EndlessSaleButton), 28, "Unlock Lv 30, LEVEL 30", "Dès le niv. 30, NIVEAU 30")]
    public void ALockedEventKeepsNamingItsLevelUntilItOpens(string button, int level, string english, string french)
    {
        // Each row starts at the first level that teases its event and expects the text to name
        // the level two above: 21 announces 23, 45 announces 47.
        AtHome.Open(level, data => Contests.Prepare(() =>
        {
            // Fits the row of the endless sale, which starts at level 28 and names level 30.
            data.EndlessSaleModel.RemoteConfig!.teaseLevel = 28;
            data.DataCollection.battlePass.OnRemoteConfigFetched();
            // The blitz alone needs a day to pass, 24 * 60 minutes, before its button is there to
            // be read.
            if (button == nameof(BlitzButton)) Contests.PassMinutes(24 * 60);
        }));
        App.RunUntil(static () => Home.IsReady, limit: 10);
        Assert.Equal(english, Words());
        // Leaving the main page and coming back must not cost the button its words.
        Home.SetPage(SnapScrollPage.Tab.Shop);
        App.Run(1);
        Home.SetPage(SnapScrollPage.Tab.Main);
        App.Run(1);
        Assert.Equal(english, Words());
        // The language changes while the button is on screen, so its labels have to follow without
        // being built again by a new visit.
        LocalizationsManager.CurrentLanguage = "fr";
        App.Run(.1f);
        Assert.Equal(french, Words());

        Data.PlayerModel.SetLevel(level + 2);
        App.Run(.1f);
        Assert.DoesNotContain("NIVEAU", Words());

        // Joins the active labels in the order they are found. A button with a caption and a lock
        // thus gives two parts, such as "Unlock Lv 37, LEVEL 37", and a label that is switched off
        // drops out.
        string Words() => string.Join(", ", App.Find(button).GetAllInChildren<Label>()
            .Where(static label => label.IsActiveAndEnabled).Select(static label => label.Text));
    }

    [Theory]
    [InlineData(nameof(RaceButton), 23), InlineData(nameof(WinStreakRaceButton), 33)]
    public void ARaceShinesAsSoonAsItIsOpen(string button, int level)
    {
        AtHome.Open(level - 1, static _ => Contests.Prepare(static () => { }));
        App.RunUntil(static () => Home.IsReady, limit: 10);
        Assert.Equal(Look.Grayscale, IconLook());
        // The level rises while the page is open, so the button must change its look without a
        // reload.
        Data.PlayerModel.SetLevel(level);
        App.Run(.1f);
        Assert.Equal(Look.Shiny, IconLook());
        // The shine must also be there after a return to the page, not just at the moment the
        // level changes.
        ComeBackAfter(static () => { });
        App.RunUntil(() => Sees(button));
        App.Run(.1f);
        Assert.Equal(Look.Shiny, IconLook());

        Look IconLook() => App.Find(button).Get<OnlineContestButton>()!.Face.Icon.Look;
    }

    [Theory]
    [InlineData(540, 1400), InlineData(1080, 1920), InlineData(768, 1024), InlineData(2560, 1080)]
    public void AFullMarketKeepsItsButtonsApartInAnyWindow(int width, int height)
    {
        App.Resize(width, height);
        Arrive(9);
        // Adds fourteen buttons to those the page already has, to fill both columns to their
        // limit.
        foreach (var (menu, count) in new[] { ("Contests", 6), ("Offers", 8) })
            for (var i = 0; i < count; i++) App.Find("Stack/" + menu).Add(Sample.Build("Sample"));
        App.Run(2);

        string[] others = ["home-stall-front", "Play", "Avatar", "Settings"];
        // Faces whose centre lies above or below the window are not counted as visible.
        var faces = Scenes.FindAll<FeatureFace>().Select(static face => WorldPoint.ScreenArea(face.Rect))
            .Where(area => area.Center.Y > 0 && area.Center.Y < height);
        Area[] areas = [.. faces, .. others.Select(name => WorldPoint.ScreenArea(App.Find(name).Rect))];
        // Two full columns, two chests and the four named objects. A button too many on screen, or
        // one too few, fails here before any positions are compared.
        Assert.Equal(2 * SideColumn.Most + 2 + others.Length, areas.Length); // with the chests
        foreach (var (i, area) in areas.Index())
        {
            Assert.True(area.Center.X - area.Width / 2 >= 0 && area.Center.X + area.Width / 2 <= width);
            // Each area is compared with those before it, which covers every pair once and never
            // an area with itself.
            Assert.DoesNotContain(areas[..i], other => Overlap(area, other));
        }
        Area[] columns = [.. Scenes.FindAll<SideColumn>().Select(static column => WorldPoint.ScreenArea(column.Rect))];
        var lit = Scenes.FindAll<Image>().Where(static image => image is { Visible: true, Sprite.Name: "street-window" });
        Assert.DoesNotContain(lit, window => Array.Exists(columns, column => Overlap(WorldPoint.ScreenArea(window.Rect), column)));

        // Two areas overlap when their centres are closer than half their summed sizes on both
        // axes. Two that are 100 wide with centres 100 apart only touch, and that is allowed.
        static bool Overlap(Area a, Area b) => Vector2.LessThanAll(Vector2.Abs(a.Center - b.Center), (a.Size + b.Size) / 2);
    }

    /// <summary>
    /// With "5_10" nothing is due at level 5 even after 99 arrivals. Level 6 is due at the first
    /// arrival, level 7 not at the ninth but at the tenth.
    /// </summary>
    [Theory]
    [InlineData(5, 99, false), InlineData(6, 1, true), InlineData(7, 9, false), InlineData(7, 10, true)]
    public void OffersComeAtThePaceOfTheRemoteValue(int level, int arrivals, bool due)
    {
        // Written here and again after ReachLevel, so that the value holds while the level is
        // reached and also when AreOffersDue reads it.
        DataManager.Instance.RemoteConfig.show_menu_iap_popup_config = "5_10";
        AtHome.ReachLevel(level);
        Data.RemoteConfig.show_menu_iap_popup_config = "5_10";
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu = arrivals;
        Assert.Equal(due, PanelHome.AreOffersDue());
    }
}
