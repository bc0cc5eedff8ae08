/*
 * Tries the shared parts that modules build on, such as durations, stored values, template
 * references, buttons, tooltips and the tutorial, and at the end the event's own home button.
 * Parts under test are put on a screen with Place, the app is then driven by taps, keys and time,
 * and the result is read from the scene. Time must be run after an action before its animation can
 * be judged.
 */
using Orlexia.Shared.ToolTips;

namespace OrlexiaTests;

public sealed class KitTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each case, so each begins with its own host.
    /// </summary>
    private readonly SmallHost _host = new();

    private HeadlessApp App => _host.App;
    private static IToolTipService Tooltips => ServiceRegistry.Get<IToolTipService>();
    private static TutorialManager Tutorial => (TutorialManager)ServiceRegistry.Get<ITutorialService>();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Only the unit right after the largest is shown: 86460 seconds are a day and a minute, and as
    /// the hours are zero the minute is dropped. Zero keeps a trailing space.
    /// </summary>
    [Theory]
    [InlineData(90000, "1d 1h")]
    [InlineData(86460, "1d")]
    [InlineData(3660, "1h 1m")]
    [InlineData(3601, "1h")]
    [InlineData(3599, "59m 59s")]
    [InlineData(120, "2m")]
    [InlineData(0, "0s ")]
    public void ADurationHasAtMostTwoUnits(int seconds, string text) => Assert.Equal(text, GameHelper.SecondToStringShort(seconds));

    [Fact]
    public void StoredFormsKeepTheirNames()
    {
        // The text is compared as a whole, so a renamed or reordered field fails the test. Booster
        // is stored as 1.
        const string reward = """{"rewardType":1,"rewardID":2,"rewardValue":3}""";
        var boosters = new GameRewardData(ERewardType.Booster, 2, 3);
        Assert.Equal($"[{reward},{reward}]", IGameRewardData.ToJsonArray([boosters, boosters]));

        // Of two entries with the same key, the first is kept.
        var map = FieldJson.Read<SerializableDictionary<int, string>>("""{"keyValues":[{"k":1,"v":"first"},{"k":1,"v":"second"}]}""");
        Assert.Equal("first", map[1]);

        // An enum name that no longer exists is logged and read as None, so an old record stays
        // readable.
        ExpectError("Failed to get Enum TEnum : Gone");
        Assert.Equal(ERewardType.None, FieldJson.Read<StringSerializedEnum<ERewardType>>("""{"serializedValue":"Gone"}""").Value);
    }

    [Fact]
    public void ASavedValueIsCachedUntilItIsRefreshed()
    {
        var value = new KPrefs<EventData>("Value", new() { endDate = 1 });
        // Each read hands out a new object.
        Assert.NotSame(value.Value, value.Value);
        value.SetData(new { endDate = 2 });
        Assert.Equal(2, value.Value.endDate);
        // This write goes past the KPrefs object, which keeps answering 2 until the refresh makes
        // it read the stored 3.
        Preferences.Set("Value", """{"endDate":3}""");
        Assert.Equal(2, value.Value.endDate);
        KPrefs.ForceRefresh();
        Assert.Equal(3, value.Value.endDate);
    }

    [Fact]
    public void AFailedLoadStartsAgainAndCallersShareOneInstance()
    {
        var reference = new TemplateKeyReference<KButton>("Late");
        // The key is registered only after this failure. The later success shows that the failed
        // load is not remembered.
        Assert.Throws<KeyNotFoundException>(() => App.Await(reference.LoadAsync()));
        Assets.Register("Late", static () => Ui.Box(new KButton()).Owner);
        // Both calls start before either is awaited, and still they must end with one instance.
        // Unload then destroys it.
        var both = App.Await(Task.WhenAll(reference.InstantiateAsync(true), reference.InstantiateAsync(true)));
        Assert.Same(both[0], both[1]);
        reference.Unload();
        Assert.Equal((false, false), (both[0].IsAlive(), reference.IsLoaded));
    }

    [Fact]
    public void AButtonIgnoresAHastySecondClickAndKeepsItsOwnScale()
    {
        var clicks = 0;
        // A scale other than 1 shows whether the press animation returns to the button's own size.
        var button = Place(ModuleUi.Button(LocalizationConstants.PLAY).Scale(2));
        button.RegisterOnClick(() => clicks++);
        // The taps come about .3 seconds apart. The second falls too soon after the first and is
        // dropped, the third counts again, which makes two clicks.
        foreach (var pause in new[] { .3f, .3f, .3f })
        {
            App.Tap(button);
            App.Run(pause);
        }
        Assert.Equal((2, new Vector3(2)), (clicks, button.Transform.LocalScale));
    }

    [Fact]
    public void AnInactiveButtonAnswersPressesWithoutClicking()
    {
        var heard = new List<string>();
        var button = Place(Ui.Box("Button", 300, 140).Tappable(new ORX_Button { Clicked = () => heard.Add("click") }));
        button.SetEnable(false);
        // No action for the inactive state is set yet, so this tap leaves no trace in the list.
        // The next one is refused, and the one after enabling clicks.
        App.Tap(button, allowOthers: true);
        button.SetInactiveStateAction(() => heard.Add("refusal"));
        App.Tap(button);
        button.SetEnable(true);
        App.Tap(button);
        Assert.Equal(["refusal", "click"], heard);
    }

    [Fact]
    public void AButtonThatPulsedBeforeItWasShownHasItsOwnSize()
    {
        var button = Ui.Box("Button", 300, 140).Tappable(new ORX_Button());
        // Hidden before the pulse starts. The .3 seconds pass while it is inactive, and once shown
        // it must settle at 2 and not at a size from the middle of the pulse.
        button.Scale(2).Off();
        Place(button).PlayBubbleEffect(.1f);
        App.Run(.3f);
        button.Owner.SetActive(true);
        App.Run(2);
        Assert.Equal(new Vector3(2), button.Transform.LocalScale);
    }

    [Fact]
    public void AFixedWidthLeavesAStretchedHeightAlone()
    {
        var column = Place(Ui.Box(new Image()).Fill(40));
        // Read before the component is added, as the stretched height is what must survive the
        // fixed width of 700.
        var height = column.Rect.Height;
        column.Owner.Add(new FixWidthRect { width = 700 });
        Assert.Equal(new Vector2(700, height), column.Rect.Size);
    }

    /// <summary>
    /// The targets lie towards the left edge, the right edge and the top. Only the last leaves no
    /// room above, so its tooltip goes below.
    /// </summary>
    [Theory]
    [InlineData(-620, 0, true)]
    [InlineData(620, 0, true)]
    [InlineData(0, 1100, false)]
    public void ATooltipStaysOnTheScreenAndGoesWithAPressElsewhere(float x, float y, bool isAbove)
    {
        var target = Place(Ui.Box(new Image(), 60, 60).At(x, y));
        Tooltips.ShowTextAt(target.Rect, LocalizationConstants.COLLECT_JAMS_EXCLAMATION);
        App.Run(.5f);
        var paper = WorldPoint.ScreenArea(App.Find("Paper").Rect);
        Assert.InRange(paper.X, -.5f, Screen.Width - paper.Width + .5f);
        Assert.InRange(paper.Y, 0, Screen.Height - paper.Height);
        Assert.Equal(isAbove, paper.Y > target.Transform.Position.Y);

        var tooltip = Scenes.FindAll<TooltipInfo>().Single();
        // A press on the bubble itself keeps it open, while one far from it closes it.
        App.Tap(paper.Center);
        Assert.True(tooltip.IsShowing);
        App.Tap(new Vector2(270, 20));
        Assert.False(tooltip.IsShowing);
    }

    /// <summary>The key may open a popup, whose title would lie below the bubble.</summary>
    [Theory]
    [InlineData(0), InlineData(.5f)]
    public void ATooltipGoesWithEscapeAlsoWhenItHasJustBeenAskedFor(float seconds)
    {
        // At 0 seconds the key comes before the tooltip has had time to appear. The half second
        // after the key shows that it does not turn up late.
        Tooltips.ShowTextAt(Place(Ui.Box(new Image(), 60, 60)).Rect, LocalizationConstants.COLLECT_JAMS_EXCLAMATION);
        App.Run(seconds);
        App.PressKey(Key.Escape);
        App.Run(.5f);
        Assert.False(Scenes.FindAll<TooltipInfo>().Single().IsShowing);
    }

    [Fact]
    public void BubblesGoWhenTheWindowMovesTheirTargets()
    {
        var target = Place(Ui.Box(new Image(), 60, 60));
        Tooltips.ShowTextAt(target.Rect, LocalizationConstants.COLLECT_JAMS_EXCLAMATION);
        // Lasts 60 seconds, so within this test only the resize can end it.
        Tooltips.ShowTooltipMessage(pIsLeft: true, target.Rect.Position.XY(), "words", pDurationActive: 60);
        App.Run(1);
        var bubbles = Scenes.FindAll<TooltipBubble>();
        Assert.All(bubbles, static bubble => Assert.True(bubble.IsShowing));
        App.Resize(1920, 1080);
        App.Run(.5f);
        Assert.All(bubbles, static bubble => Assert.False(bubble.IsShowing));
        // A check of all bubbles would also pass on an empty list, so the count is needed.
        Assert.Equal(2, bubbles.Count);
    }

    [Fact]
    public void AModulesLookChangesWhatIsSwitchedOnAndOnlyTheArrowsComeBack()
    {
        var star = Art.Get("icon-star");
        // The top arrow has a sprite but no switch, so it must keep its own picture.
        Tooltips.SetSpriteOverrideConfig(new()
        {
            overrideBubble = true,
            bubbleSprite = star,
            overrideBottomArrow = true,
            bottomArrowSprite = star,
            topArrowSprite = star,
        });
        Tooltips.ShowTextAt(Place(Ui.Box(new Image(), 60, 60)).Rect, LocalizationConstants.COLLECT_JAMS_EXCLAMATION);
        // Inactive images are included because the unused arrow is hidden. The order is bubble,
        // top arrow, bottom arrow.
        var images = Scenes.FindAll<TooltipInfo>().Single().Owner.GetAllInChildren<Image>(includeInactive: true);
        Assert.Equal(["icon-star", "tip-arrow", "icon-star"], images.Select(static image => image.Sprite!.Name));

        // The arrows of the open tooltip change back at once, while the bubble keeps the star.
        Tooltips.ClearSpriteOverrideConfig();
        Assert.Equal(["icon-star", "tip-arrow", "tip-arrow"], images.Select(static image => image.Sprite!.Name));
    }

    [Fact]
    public void AModulesLookOfTheTutorialIsWholeAndEndsWithIt()
    {
        var target = Place(Ui.Box(new Image(), 60, 60)).Rect;
        var look = new TutorialSpriteOverrideConfig { overrideArrow = true, arrowSprite = Art.Get("icon-star") };
        look.overrideTextMaxSize = true;
        look.textMaxSize = 99;
        // Shown without a look, with one, and without again, so that anything left over from the
        // module's look would appear in the third text.
        Assert.Equal("50 pointer pointer", Show(null));
        Assert.Equal("99 icon-star icon-star", Show(look));
        Assert.Equal("50 pointer pointer", Show(null));

        // Sums up the lesson as the font size and the arrow of each hole. Two holes are used
        // because the look must reach every arrow, not just the first.
        string Show(TutorialSpriteOverrideConfig? look)
        {
            App.Await(Tutorial.ShowPopupTutorial(look));
            Tutorial.SetupPopupTutorial(new()
            {
                text = "Look",
                clickHoles = [target, target],
                onClicked = [static () => { }, static () => { }],
                arrowDirection = TutorialData.TutorialArrowDirection.Top,
            });
            App.Run(.5f);
            var words = Scenes.FindAll<Label>().Single(static label => label.Text == "Look");
            // The arrow is the last child of each hole.
            var arrows = Scenes.FindAll<UITutorialClickGroup>().Select(static hole => hole.Owner.Children[^1].Get<Image>()!.Sprite!.Name);
            Tutorial.HidePopupTutorial(); // the next module's begins at once
            return $"{words.FontSize} {string.Join(' ', arrows)}";
        }
    }

    [Fact]
    public void AThingStopsPulsingWhenItsLessonIsHidden()
    {
        var target = Place(ModuleUi.Button(LocalizationConstants.PLAY));
        Tutorial.ShowPanelTut();
        Tutorial.ShowTutorial(target.Owner, null, default, "", isBubble: true, ETutorialDirection.None, ETutorialDirection.None);
        App.Run(.5f);
        // Proves that the pulse was running, without which the check after hiding would mean
        // nothing.
        Assert.NotEqual(Vector3.One, target.Transform.LocalScale);
        Tutorial.HidePanelTut();
        App.Run(.5f);
        // The target is back at its own size and carries no Canvas from the lesson.
        Assert.Equal((Vector3.One, null), (target.Transform.LocalScale, target.Get<Canvas>()));
    }

    [Fact]
    public void TheModulesOwnHomeButtonFollowsTheRun()
    {
        var button = Place(MagicCauldronButton.Build());
        // One frame is enough for the button to hide itself while no event is active.
        App.Step();
        Assert.False(button.Owner.ActiveSelf);
        _host.WinLevel();
        App.Tap(button);
        App.Run(1);
        Assert.Equal([nameof(MagicCauldronPopupStart)], _host.Popups.Open);

        // Gained elixir that the button has not shown yet counts as news, until the animation has
        // played.
        _host.Cauldron.CacheElixir = 4;
        Assert.True(button.HasEvent());
        App.Await(button.AnimateButtonAsync());
        Assert.False(button.HasEvent());

        // The window is over after four days, so the open start popup must close and the button
        // disappear.
        _host.StayAway(TimeSpan.FromDays(4));
        Assert.Equal((false, false), (_host.Popups.IsBusy(), button.Owner.ActiveSelf));
    }

    /// <summary>
    /// Gives the part back, so that a test can build, show and keep it in one expression.
    /// </summary>
    private static T Place<T>(T part) where T : Component
    {
        Scenes.Active.Add(Ui.Screen("Test", order: -1).With(part));
        return part;
    }
}
