/*
 * Plays longer sequences of pushes, pops, queueing and direct Show and Hide calls against _root,
 * and checks both the order of the steps and what is left in the stack. Popups write to the static
 * list Popup.Heard when they begin to show and when they have hidden, and Take returns and empties
 * that list, so an expected text covers what happened since the last Take. Many cases depend on
 * timing: a SlowPopup fades for .2 seconds each way, and the length of an _app.Run decides whether
 * the next call meets it open, fading or gone.
 */
using System.Collections;
using Vantle.UI;

namespace VantleTests;

// The order of steps, and the ways to close several panels.
public sealed partial class PanelTests
{
    /// <summary>Each panel replaces the one before it, which stays in the stack.</summary>
    private Popup[] Pile(PanelStack stack, string names) => [.. names.Select(name =>
    {
        // Spreading into an array runs the lazy Select once and in order, so "ABCD" puts A at the
        // bottom and D on top. The short run lets a push finish before the next one starts.
        var panel = stack.PushPanel(Template<Popup>(name.ToString()), keepCurrentInStack: true);
        _app.Run(.1f);
        return panel;
    })];

    [Fact]
    public void DirectCallsRunTheirStepsInOrderAndAreIgnoredDuringATransition()
    {
        // CreatePanel makes the panel without pushing it, so the test itself has to call Show and
        // Hide.
        var panel = _root.CreatePanel(Template<Popup>("A"));
        panel.onWillShow = Say("will show");
        panel.onDidShow = Say("did show");
        panel.onWillHide = Say("will hide");
        panel.onDidHide = Say("did hide");
        panel.Show(Say("shown"));
        // The first Show is still in transition here, so this Show and the Hide after it are
        // dropped together with their callbacks. Were they kept for later, "never" would turn up
        // in the list.
        panel.Show(Say("never"));
        panel.Hide(Say("never"));
        _app.Step();
        Assert.Equal("will show, show A, shown, did show", Take());
        panel.Hide(Say("hidden"));
        panel.Show(Say("never"));
        _app.Run(.1f);
        Assert.Equal("will hide, hid A, hidden, did hide", Take());

        static Action Say(string word) => () => Popup.Heard.Add(word);
    }

    [Fact]
    public void APanelThatClosesItselfWhenShownHidesOnce()
    {
        var panel = _root.PushPanelToTop(Template<Popup>("A"))!;
        // Back is called from within the last step of showing, so hiding must be able to start
        // there and still run just once.
        panel.onDidShow = panel.Back;
        _app.Run(.1f);
        Assert.Equal("show A, hid A", Take());
    }

    /// <summary>A panel comes back to the top while others lie on it, or in any frame of its fading; the next may open at once.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhatIsOnTopIsSeenOnTop(bool closesFirst)
    {
        // Each round waits one frame more before A is pushed again. With closesFirst that reaches
        // A in successive frames of its .2 second fade and shortly after it; otherwise A simply
        // lies open beneath B.
        for (var frames = 0; frames < 16; frames++)
        {
            var a = _root.PushPanelToTop(Template<SlowPopup>("A"))!;
            var b = _root.PushPanelToTop(Template<Popup>("B"))!;
            _app.Run(.3f);
            if (closesFirst) a.Close();
            for (var i = 0; i < frames; i++) _app.Step();
            _root.PushPanelToTop(a);
            CheckOrder();
            _root.PushPanelToTop(b);
            // The step sits in the loop header, so the order is checked right after the push,
            // before any frame has passed, and then after each of the following frames.
            for (var i = 0; i < 40; i++, _app.Step()) CheckOrder();
            // Both panels must be gone before the next round, which counts on a stack without
            // leftovers.
            a.Close();
            b.Close();
            _app.Run(.5f);
        }

        void CheckOrder()
        {
            // Panels runs from the bottom to the top, and the children of the root must follow the
            // same order. The filter drops dimmers, which have no controller, and panels that
            // still fade but have left the stack.
            Assert.Equal(_root.Panels, _root.Owner.Children.Select(static o => o.Get<PanelController>()).Where(_root.Panels.Contains));
            // Several dimmers may be active during a cross fade. The last one counts, and the top
            // panel must be the very next sibling.
            var dimmer = _root.Owner.Children.ToList().FindLastIndex(static o => o is { Name: "BtnBackBackground", ActiveSelf: true });
            Assert.Same(_root.TopPanel!.Owner, _root.Owner.Children[dimmer + 1]);
        }
    }

    [Fact]
    public void APatientPushAndPopWaitUntilTheOtherPanelIsGone()
    {
        var a = _root.PushPanel(Template<SlowPopup>("A"));
        _app.Run(.3f);
        // Without instantPopAndPush the new panel waits for the old one to finish, hence "hid A"
        // before "show B". The .6 seconds cover both fades of .2. The slow pop below does the same
        // the other way round, and A, kept in the stack, is shown a second time and told so by
        // OnReshow.
        _root.PushPanel(Template<SlowPopup>("B"), keepCurrentInStack: true, instantPopAndPush: false);
        _app.Run(.6f);
        _root.PopSlowly();
        _app.Run(.6f);
        Assert.Equal(
            new { Take = "show A, hid A, show B, hid B, show A", Reshows = 1, SessionShowCount = 2 },
            new { Take = Take(), a.Reshows, a.SessionShowCount });
    }

    /// <summary>It was closed, and opened again with a popup on it while it still faded.</summary>
    [Theory]
    [InlineData(.05f), InlineData(.5f)]
    public void APanelThatClosesTakesAlongWhatWasOpenedWhileItFaded(float closedLater)
    {
        var panel = _root.PushPanelToTop(Template<SlowPopup>("A"))!;
        _app.Run(.3f);
        panel.Back();
        _app.Run(.1f);
        // The panel is .1 seconds into its .2 second fade, so the push becomes a wish to open
        // again, and B is stacked on a panel that is still leaving.
        _root.PushPanelToTop(panel);
        panel.PushPanelToTop(Template<Popup>("B"));
        // After .05 seconds the old fade still runs, after .5 the panel is open again. Either way
        // the closing must empty the panel's own stack, or B would return with it below.
        _app.Run(closedLater);
        _root.PopAllPanels();
        _app.Run(1);
        _root.PushPanelToTop(panel);
        _app.Run(1);
        Assert.Equal((true, 0), (panel.Owner.ActiveInHierarchy, panel.StackCount));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void APanelThatIsDestroyedWhileItWaitsForTheOldOneKeepsNoOthersWaiting(bool keepsOld)
    {
        var old = _root.PushPanel(Template<SlowPopup>("A"));
        _app.Run(.3f);
        var next = _root.PushPanel(Template<Popup>("B"), keepsOld, instantPopAndPush: false);
        var queued = _root.AddPanelToQueue(Template<Popup>("C"))!;
        // The panel dies while it still waits for A to leave. If A was to be kept, it comes back
        // and C stays in the queue; if not, the stack is empty and C gets its turn.
        next.Owner.Destroy();
        _app.Run(1);
        Assert.Equal((keepsOld, !keepsOld), (old.Displayed, queued.Displayed));
        Assert.Same(keepsOld ? old : queued, Assert.Single(_root.Panels));
    }

    /// <summary>The panel in the way is to show once more, and has not begun to.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void APatientPushOrPopDoesNotWaitForAHidingThatNeverStarts(bool pops)
    {
        var a = _root.PushPanel(Template<Popup>("A"));
        var b = Template<Popup>("B");
        _app.Run(.1f);
        a.Back();
        _root.PushPanelToTop(a);
        // At this moment A has finished hiding and its wish to show again has not been carried
        // out. A push or pop that waited for A to hide once more would wait for good. The handler
        // removes itself first, so that it acts once.
        a.onDidHide = () =>
        {
            a.onDidHide = null;
            if (pops) _root.PopSlowly();
            else b = _root.PushPanel(b, instantPopAndPush: false);
        };
        _app.Run(.3f);
        Assert.Equal(
            new { IsBusy = !pops, Displayed = !pops, ActiveSelf = false },
            new { IsBusy = _root.IsBusy(), b.Displayed, a.Owner.ActiveSelf });
        _root.PopAllPanels();
        _app.Run(.3f);
        Assert.False(_root.IsBusy());
    }

    /// <summary>
    /// Through the root both closings are heard, that of Back and that of PopAllPanels, which makes
    /// two. Directly, the callback given to Hide is counted alone, which makes one.
    /// </summary>
    [Theory]
    [InlineData(false, 2), InlineData(true, 1)]
    public void APanelThatIsHiddenBeforeItBeginsToShowAgainReportsThatOnce(bool directly, int reports)
    {
        var heard = 0;
        var a = _root.PushPanel(Template<Popup>("A"));
        _app.Run(.1f);
        a.Back();
        _root.PushPanelToTop(a);
        if (!directly) _root.onAnyPanelHide = _ => heard++; // hears of Back, too
        a.onDidHide = () =>
        {
            a.onDidHide = null;
            if (directly) a.Hide(() => heard++);
            else _root.PopAllPanels();
        };
        _app.Run(.3f);
        Assert.Equal((reports, false), (heard, a.Displayed));
    }

    [Fact]
    public void AShownPanelFurtherDownComesToTheTopOnlyWhenThatIsAskedFor()
    {
        var a = _root.PushPanelToTop(Template<Popup>("A"))!;
        var b = _root.PushPanelToTop(Template<Popup>("B"))!;
        _app.Step();
        // Index counts from the top, starting at 0, and DisplayOrder from the bottom, starting at
        // 1. A plain push leaves an open panel where it is, so these numbers stay as they were.
        _root.PushPanel(a);
        Assert.Equal(
            new { AIndex = 1, ADisplayOrder = 1, Index = 0, DisplayOrder = 2 },
            new { AIndex = a.Index, ADisplayOrder = a.DisplayOrder, b.Index, b.DisplayOrder });
        // Now A does move up, and as PushPanel replaces the top, B leaves the stack and its
        // DisplayOrder drops to 0.
        _root.PushPanel(a, onlyInactivePanel: false);
        _app.Run(.1f);
        Assert.Equal(
            new { AIndex = 0, ADisplayOrder = 1, ADisplayed = true, Index = 1, DisplayOrder = 0, Displayed = false },
            new { AIndex = a.Index, ADisplayOrder = a.DisplayOrder, ADisplayed = a.Displayed, b.Index, b.DisplayOrder, b.Displayed });
    }

    /// <summary>
    /// Names are listed from the bottom to the top. With "one left" and B and C locked, D closes,
    /// the locked two stay and A remains as the last, which gives "ABC". A panel that is not in the
    /// stack ends nothing. Reshows are expected where the target, or the panel under it, comes to
    /// light again.
    /// </summary>
    [Theory]
    [InlineData("all", "", "", 0), InlineData("all", "AC", "AC", 0), InlineData("all then push", "B", "BN", 0)]
    [InlineData("one left", "", "A", 0), InlineData("one left", "BC", "ABC", 0)]
    [InlineData("till B", "", "AB", 1), InlineData("till no B", "", "A", 1), InlineData("till no B", "B", "AB", 1)]
    [InlineData("till a stranger", "", "ABCD", 0)]
    public void ClosingSeveralPanelsLeavesTheLockedOnesAndShowsTheTop(string way, string locked, string left, int reshows)
    {
        var panels = Pile(_root, "ABCD");
        foreach (var panel in panels) panel.Lock(locked.Contains(panel.Name));
        Action pop = way switch
        {
            "all" => _root.PopAllPanels,
            "all then push" => () => _root.PopAllThenPush(Template<Popup>("N")),
            "one left" => _root.PopTillOneLeft,
            "till B" => () => _root.PopTillPanel(panels[1]),
            "till no B" => () => _root.PopTillNoPanel(panels[1]),
            _ => () => _root.PopTillNoPanel(Template<Popup>("X")),
        };
        pop();
        _app.Run(.1f);
        Assert.Equal((left, reshows), (string.Concat(_root.Panels.Select(p => p.Name)), panels.Sum(p => p.Reshows)));
        // An empty stack has no top panel and passes; otherwise the top one must be switched on.
        Assert.True(_root.TopPanel?.Owner.ActiveSelf ?? true);
    }

    [Fact]
    public void AClosingPanelHidesAllItsChildrenFirstAndReportsOnlyItself()
    {
        var parent = _root.PushPanelToTop(Template<Popup>("P"))!;
        var children = Pile(parent, "AB");
        children[0].Lock(true);
        // A panel is a stack of its own, and a locked child locks it as well. CanPop names the
        // child that stands in the way.
        Assert.Equal((true, false, children[0]), (parent.IsLocked, parent.CanPop(out var blocking), blocking));
        children[0].Lock(false);
        // The texts from opening are thrown away, so the next Take holds the closing alone.
        Take();
        _root.onAnyPanelHide = panel => Popup.Heard.Add("root hears " + panel.Name);
        _root.PopAllPanels();
        _app.Run(.2f);
        Assert.Equal("hid B, hid A, hid P, root hears P", Take());
        // Without a name all panels of the type count, here P, A and B. A SlowPopup is asked for
        // by its own type and has not been shown.
        Assert.Equal((3, 1, 0), (Counted<Popup>(null), Counted<Popup>("A"), Counted<SlowPopup>(null)));

        static int Counted<T>(string? name) where T : PanelController => PanelController.GetSessionShowCount<T>(name);
    }

    [Fact]
    public void TheLightComesBackWhenTheNextPanelLeavesTheQueue()
    {
        var first = _root.AddPanelToQueue(Template<SlowPopup>("A"))!;
        var second = _root.AddPanelToQueue(Template<Popup>("B"))!;
        _app.Run(.3f);
        first.Back();
        // The dimmer was to stay dark for the next panel in the queue. Once that panel is taken
        // out, nothing follows, and the dimmer must go off after the .2 second fade.
        _root.RemovePanelInQueue(second);
        _app.Run(.6f);
        Assert.Equal((false, false), (second.Displayed, _root.Owner.Find("BtnBackBackground")!.ActiveSelf));
    }

    [Fact]
    public void TheQueueMovesOnAfterAPanelThatWasPoppedWhileItHidByItself()
    {
        var first = _root.AddPanelToQueue(Template<SlowPopup>("A"))!;
        var second = _root.AddPanelToQueue(Template<Popup>("B"))!;
        _app.Run(.3f);
        // Hide is called on the panel itself, not through the stack, and the pop arrives during
        // the fade. The end of that one fade must still start the next panel in the queue.
        first.Hide();
        _root.PopAllPanels();
        _app.Run(.4f);
        Assert.True(second.Displayed);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void ARootsOwnDimmerIsOnlyMovedAndSwitched(bool hasImageItself)
    {
        var taps = 0;
        var dimmer = new Button { Clicked = () => taps++ };
        var image = new Image { Color = Color.Black.WithAlpha(.3f) };
        // The image sits either on the button's own object or on a child. Its alpha of .3 must
        // survive in both cases, which is read again after the tap.
        var box = Ui.Box("Own").With([dimmer, hasImageItself ? image : Ui.Box("Shade").With(image)]);
        _root.Owner.Parent!.With([box.Off()]);
        _root.UseDimmer(dimmer);
        var panel = _root.PushPanelToTop(Template<Popup>("A"))!;
        _app.Run(.3f);
        // The tap lands beside the panel on the given button. Its own handler runs, and the panel
        // stays open, for such a button is not wired to close it.
        _app.Tap(new(540, 1800));
        Assert.Equal(
            new { Taps = 1, Displayed = true, ColorA = .3f },
            new { Taps = taps, panel.Displayed, ColorA = MathF.Round(image.Color.A, 1) });
        panel.Back();
        // No frame passes after Back, so the dimmer is switched off at once. It has become a child
        // of the root on the way.
        Assert.Equal((false, _root.Owner), (box.ActiveSelf, box.Parent));
    }

    [Fact]
    public void ARootsOwnPanelGoesBeforeTheRegisteredOne()
    {
        Assets.Register(nameof(SlowPopup), () => Template<SlowPopup>("Registered").Owner);
        Assert.Equal("Registered", PanelRoot.PushInternalPanel<SlowPopup>(typeof(Root))!.Name);
        _root.Own = Template<SlowPopup>("Own");
        // The second type decides which panel is looked up, while the type argument merely gives
        // the type of the result.
        Assert.Equal("Own", PanelRoot.PushInternalPanel<Popup>(typeof(Root), typeof(SlowPopup))!.Name);
        Assert.True(_root.Own.Owner.IsTemplate);
    }

    /// <summary>
    /// An identifier goes before the template's name: "other" picks the preset although the name is
    /// allowed. With no identifier the name "A" is used if that is permitted, else no exit is
    /// played and the popup just fades.
    /// </summary>
    [Theory]
    [InlineData("", true, "named"), InlineData("other", true, "preset"), InlineData("", false, "")]
    public void AnAnimatedPopupPicksItsExitByIdentifierAndFadesAfterIt(string identifier, bool useName, string played)
    {
        var template = Template<BouncyPopup>("A");
        template.Identifier = identifier;
        template.UseTemplateNameAsIdentifier = useName;
        template.Animations.Exit["A"] = panel => Exit(panel, "named");
        template.Animations.Exit["other"] = panel => Exit(panel, "preset");
        var popup = _root.PushPanelToTop(template)!;
        _app.Run(.5f);
        popup.Back();
        _app.Run(.3f);
        Assert.Equal((played, 0), (Take(), popup.CanvasGroup.Alpha));

        static IEnumerator Exit(UiRect panel, string name)
        {
            // One frame passes before the alpha is read. Were the fade to start together with the
            // exit, the alpha would be below 1 by then and nothing would be recorded.
            yield return null;
            if (panel.Owner.Get<CanvasGroup>()!.Alpha == 1) Popup.Heard.Add(name);
        }
    }
}
