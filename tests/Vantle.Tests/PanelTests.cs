/*
 * Covers a stack of UI panels in a headless app: pushing, closing, locking, queueing, the dimmer
 * behind the top panel, and lookup of a root by its type. The nested Root and popup classes open
 * protected members to the tests, record their steps in the static Popup.Heard, or fade slowly or
 * fail on purpose. The constructor empties that list and puts one root under a canvas, and tests
 * push panels made by Template, move time on with _app and compare states or the text from Take.
 * The list is shared by all popups, so tests of this class must not run at the same time.
 */
using System.Collections;
using Vantle;
using Vantle.Audio;
using Vantle.UI;
using PushMode = Vantle.UI.PanelStack.PushMode;

namespace VantleTests;

public sealed partial class PanelTests : IDisposable
{
    /// <summary>
    /// Opens protected members of the root to the tests. Own is a panel that the root holds itself,
    /// for the lookup that prefers it to a registered one.
    /// </summary>
    private sealed class Root : PanelRoot
    {
        public SlowPopup? Own;
        public bool Blocks { set => m_blockQueue = value; }
        public void UseDimmer(Button dimmer) => m_dimmerOverlay = dimmer;
        public void PopSlowly() => PopPanel(instant: false);
        public Popup? LatestCopy(Popup template) => GetCachedPanel(template);

        /// <summary>
        /// Answers requests for Popup alone, with the value taken as the name of the new panel. For
        /// other types it returns null, which the caller gets as "no panel".
        /// </summary>
        protected override PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) =>
            panelTypeFullName == typeof(Popup).FullName ? PushPanelToTop(Template<Popup>((string)value!)) : null;
    }

    private class Popup : PanelController
    {
        /// <summary>
        /// Static, so that the texts of several popups fall into one order. It outlives a single
        /// test, which is why the constructor clears it.
        /// </summary>
        public static readonly List<string> Heard = [];
        public int Inits, Reshows;
        protected override void Init() => Inits++;
        protected override void BeforeShowing() => Heard.Add("show " + Name);
        protected override void AfterHiding() => Heard.Add("hid " + Name);
        public override void OnReshow() => Reshows++;
    }

    /// <summary>
    /// Holds a second class with the short name Popup, so that a lookup by short name alone would
    /// confuse the two.
    /// </summary>
    private static class Elsewhere
    {
        public sealed class Popup : PanelController;
    }

    private sealed class SlowPopup : Popup
    {
        /// <summary>
        /// Both fades take .2 seconds of unscaled time and so run on while Time.Scale is 0. Tests
        /// wait .3 seconds for one fade, and .4 or more for one in and one out.
        /// </summary>
        public SlowPopup() => enableFXTransition = true;
        protected override IEnumerator IE_ShowFX() { yield return Pause.UnscaledSeconds(.2f); }
        protected override IEnumerator IE_HideFX() { yield return Pause.UnscaledSeconds(.2f); }
    }

    private sealed class BrokenPopup : Popup
    {
        public BrokenPopup() => enableFXTransition = true;
        /// <summary>
        /// There is no yield in this method, so it throws when it is called, before any enumerator
        /// exists. AfterShowing fails as well, which puts a failure into two separate steps of
        /// showing.
        /// </summary>
        protected override IEnumerator IE_ShowFX() => throw new InvalidOperationException("no effect");
        protected override void AfterShowing() => throw new InvalidOperationException("no content");
    }

    /// <summary>
    /// Field initialisers run in the order of the text, so the app exists before the root is made.
    /// </summary>
    private readonly HeadlessApp _app = new();
    private readonly Root _root = new();

    public PanelTests()
    {
        Popup.Heard.Clear();
        Scenes.Active.Add(new SceneObject("UI") { new Canvas(), new SceneObject("Root") { _root } });
        // The root has to fill the canvas, since tests tap at screen positions beside a panel,
        // such as (540, 1800).
        _root.Rect.Fill();
        _app.Step();
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Builds a square panel, 400 wide unless told otherwise, that is not in the scene yet. The
    /// object carries the name that Popup writes to Heard.
    /// </summary>
    private static T Template<T>(string name, float size = 400) where T : PanelController, new()
    {
        var panel = new T();
        var o = new SceneObject(name) { panel, new Image() };
        o.Rect.SizeDelta = new(size, size);
        return panel;
    }

    /// <summary>
    /// Reading also empties the list, so a second call reports what came after the first.
    /// </summary>
    private static string Take()
    {
        var heard = string.Join(", ", Popup.Heard);
        Popup.Heard.Clear();
        return heard;
    }

    [Fact]
    public void PanelsStackUpAndCloseFromTheTop()
    {
        var template = Template<Popup>("A");
        var a = _root.PushPanelToTop(template)!;
        Assert.True(a.Owner.ActiveInHierarchy);
        // Pushing the same template again returns the copy that is already open, not a second one.
        Assert.Same(a, _root.PushPanelToTop(template));
        _app.Step();
        // B goes into the stack of A, not into that of the root. GetHighestPanel must look down
        // into it, and GetRootPanel must climb back up.
        var b = a.PushPanelToTop(Template<Popup>("B"))!;
        _app.Step();
        Assert.Equal((b, _root, 1, "show A, show B"), (_root.GetHighestPanel(), b.GetRootPanel(), a.Inits, Take()));

        a.Back(); // what stands on it goes first
        _app.Run(.1f);
        Assert.Equal((true, "hid B"), (a.Owner.ActiveInHierarchy, Take()));
        a.Back();
        _app.Run(.1f);
        Assert.Equal((false, "hid A"), (_root.IsBusy(), Take()));
        Assert.Same(a, _root.PushPanelToTop(template));
    }

    /// <summary>An answer that comes late closes its own panel, be it covered, just opening or gone, and never another.</summary>
    [Theory]
    [InlineData(false, false), InlineData(false, true), InlineData(true, false)]
    public void APanelWhoseWorkIsDoneClosesItselfWhereverItLies(bool stillOpens, bool goesBack)
    {
        _root.PushPanelToTop(Template<Popup>("A"));
        var b = _root.PushPanelToTop(Template<SlowPopup>("B"))!;
        // Without this wait B is still fading in when its work is done; with it, B is open and
        // then covered by C.
        if (!stillOpens) _app.Run(.3f);
        _root.PushPanelToTop(Template<Popup>("C"));
        Finish();
        _app.Run(.6f);
        Assert.Equal(("AC", false), (string.Concat(_root.Panels.Select(static p => p.Name)), b.Owner.ActiveSelf));
        // B is gone by now, so the second call finds nothing to close. It must not take C, the top
        // panel, in its place.
        Finish();
        _app.Run(.3f);
        Assert.Equal("AC", string.Concat(_root.Panels.Select(static p => p.Name)));

        // A lock holds against the panel's own Close as well.
        _root.PushPanelToTop(b)!.Lock(true);
        b.Close();
        Assert.True(b.Displayed);

        void Finish()
        {
            if (goesBack) b.Back();
            else b.Close();
        }
    }

    /// <summary>It opens under a finger that means something else. Such a press makes no sound, for it does nothing.</summary>
    [Fact]
    public void APressBesideAPanelClosesItOnlyIfItBeginsWhenThePanelIsOpen()
    {
        var sounds = 0;
        EventDispatcher.AddListener<UISfxTriggeredEvent>(_ => sounds++);
        var template = Template<SlowPopup>("A");
        // Each round begins the press one frame later. It lasts .25 seconds, longer than the .2
        // second fade, so a press that begins while the panel opens ends when it is open, and must
        // be ignored all the same.
        for (var frame = 0; frame < 12; frame++)
        {
            var panel = _root.PushPanelToTop(template)!;
            for (var i = 0; i < frame; i++) _app.Step();
            Press();
            // Every earlier round has left one sound, from its closing press, so the total must
            // still equal the round's number: this press was silent.
            Assert.True((panel.Displayed, sounds) == (true, frame), $"{frame} frames after it began to open");
            panel.Lock(true);
            Press();
            Assert.Equal((true, frame), (panel.Displayed, sounds));
            panel.Lock(false);
            Press();
            // The third press meets an open panel without a lock. It closes the panel and adds the
            // one sound of this round.
            Assert.Equal((false, frame + 1), (panel.Displayed, sounds));
        }

        void Press()
        {
            _app.PressAndHold(new Vector2(10), .25f);
            _app.Run(.3f);
        }
    }

    /// <summary>It may change its mind in any frame of the half second in which it refuses hasty taps, and after that.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void APanelWithoutTransitionsSaysItselfWhetherItsButtonsSleep(bool isAsleepAtFirst)
    {
        var clicks = 0;
        var template = Template<Popup>("A");
        template.Owner.Add(new JustButton());
        for (var frame = 0; frame < 40; frame++)
        {
            // The panel then takes the place of another one, as PushPanel replaces the top.
            _root.PushPanelToTop(Template<Popup>("Before"));
            _app.Step();
            var panel = _root.PushPanel(template)!;
            panel.Get<JustButton>()!.Clicked = () => clicks++;
            panel.CanvasGroup.Interactable = !isAsleepAtFirst;
            for (var i = 0; i < frame; i++) _app.Step();
            // The panel changes its mind in this frame. The parameter now serves as the final
            // state too: asleep at first means awake in the end.
            panel.CanvasGroup.Interactable = isAsleepAtFirst;
            Click();
            // Up to here a tap is too hasty and must not count, whichever state the panel has
            // chosen.
            if (frame < 25) Assert.Equal(0, clicks);
            _app.Run(.6f);
            Click();
            // Only the panel's final state matters after the pause. The check asks for more than
            // none instead of exactly one, because from frame 25 on the first tap may have counted
            // already.
            Assert.True(clicks > 0 == isAsleepAtFirst, $"{frame} frames after it began to open");
            _root.PopAllPanels();
            _app.Run(.1f);
            clicks = 0;
        }

        void Click() => _app.Tap(new Vector2(540, 960));
    }

    [Fact]
    public void AReplacedPanelMayComeBack()
    {
        var a = _root.PushPanelToTop(Template<Popup>("A"))!;
        _app.Step();
        // The type names the root to push to. A stays in the stack but is switched off, and comes
        // back when B closes.
        var b = PanelRoot.PushOuterPanel(typeof(Root), Template<Popup>("B"), PushMode.Replacement, pKeepCurrentAndReplace: true)!;
        _app.Run(.1f);
        Assert.Equal((false, true), (a.Owner.ActiveSelf, b.Owner.ActiveSelf));
        b.Back();
        _app.Run(.1f);
        Assert.Equal((true, false), (a.Owner.ActiveSelf, b.Owner.ActiveSelf));
        // This push keeps nothing, so A leaves the stack and C is alone.
        _root.PushPanel(Template<Popup>("C"));
        _app.Run(.1f);
        Assert.Equal("C", Assert.Single(_root.Panels).Name);
        // The root in the scene is of type Root. Asking for its base class PanelRoot does not find
        // it, and the result is null.
        Assert.Null(PanelRoot.PushOuterPanel(typeof(PanelRoot), b));
    }

    [Fact]
    public void ARootIsReachedByItsTypeWhileItIsSwitchedOn()
    {
        ExpectError("not found in Root");
        var shown = new List<string>();
        _root.onAnyPanelShow = panel => shown.Add(panel.Name);
        // The console level goes above Error while the expected failure is logged, and back to
        // Info after it. Nothing is registered yet, so the push returns null.
        Log.ConsoleLevel = LogLevel.Error + 1;
        Assert.Null(PanelRoot.PushInternalPanel<Popup>(typeof(Root)));
        Log.ConsoleLevel = LogLevel.Info;
        Assets.Register(nameof(Popup), () => Template<Popup>("Known").Owner);
        Assert.Same(PanelRoot.PushInternalPanel<Popup>(typeof(Root)), _root.TopPanel);
        // A request ends in OnReceivedPanelRequest of Root, which names the new panel "Asked". For
        // SlowPopup that method returns null, and so does the request.
        Assert.Same(PanelRoot.RequestPanel<Popup>(typeof(Root), "Asked"), _root.TopPanel);
        Assert.Null(PanelRoot.RequestPanel<SlowPopup>(typeof(Root), "Unknown"));
        // A root that is switched off is no longer found by its type, although it is still in the
        // scene.
        _root.Enabled = false;
        Assert.Null(PanelRoot.PushInternalPanel<Popup>(typeof(Root)));
        // Failed pushes and requests must not be reported, so two names remain.
        Assert.Equal(["Known", "Asked"], shown);
    }

    [Fact]
    public void TwoPanelsOfOneShortNameAreToldApart()
    {
        Assets.Register(nameof(Popup), () => Template<Popup>("Ours").Owner);
        // The other class is registered under its full name, and that entry must win for it over
        // the one under the short name, which fits both classes.
        Assets.Register(typeof(Elsewhere.Popup).FullName!, () => Ui.Box("Theirs").With([new Elsewhere.Popup()]));
        Assert.Equal("Theirs", PanelRoot.PushInternalPanel<Elsewhere.Popup>(typeof(Root))!.Name);
        Assert.Equal("Ours", PanelRoot.PushInternalPanel<Popup>(typeof(Root))!.Name);
    }

    [Fact]
    public void TheScreenStaysDarkBetweenQueuedPanels()
    {
        var first = _root.AddPanelToQueue(Template<SlowPopup>("A"))!;
        var second = _root.AddPanelToQueue(Template<SlowPopup>("B"))!;
        // C is destroyed while it still waits. The queue has to step over it, or the root would
        // stay busy at the end.
        _root.AddPanelToQueue(Template<SlowPopup>("C"))!.Owner.Destroy();
        _app.Run(.3f);
        var dimmer = _root.Owner.Find("BtnBackBackground")!.Get<Image>()!;
        var dark = dimmer.Color.A;
        first.Back();
        // The run stops at the first frame in which B is displayed or the dimmer has grown
        // lighter, so even one brighter frame in the gap fails the comparison below.
        _app.RunUntil(() => second.Displayed || dimmer.Color.A < dark);
        Assert.Equal(dark, dimmer.Color.A);
        _app.Run(.3f);
        second.Back();
        _app.Run(.6f);
        Assert.Equal((false, false), (dimmer.Owner.ActiveSelf, _root.IsBusy(queueInvolved: true)));
    }

    /// <summary>The dimmer moves in front of the panel that leaves, which is still seen, while what lies behind both stays dark.</summary>
    [Fact]
    public void PanelsCrossFadeBeforeAnEvenlyDarkScreen()
    {
        var first = _root.PushPanelToTop(Template<SlowPopup>("A"))!;
        _app.Run(.5f);
        var second = _root.PushPanel(Template<SlowPopup>("B"))!;
        Watch(behind: first);
        second.PushPanelToTop(Template<Popup>("C"));
        // This closes B together with C, which stands in B's own stack, and after it no shade may
        // be left.
        _root.PopAllPanels();
        _app.Run(.8f);
        Assert.Equal(1, Light(0), .01f);

        void Watch(PanelController behind)
        {
            // At the start next to nothing darkens the first panel. Fifteen frames later the full
            // shade lies in front of it, while the light behind both stays at .2 in every frame
            // between.
            Assert.True(Light(behind.Owner.SiblingIndex) > .9f);
            for (var i = 0; i < 15; i++, _app.Step()) Assert.Equal(.2f, Light(0), .01f);
            Assert.Equal(.2f, Light(behind.Owner.SiblingIndex), .01f);
        }

        // Gives the share of light that passes the active children from this sibling index on,
        // panels left out. Each shade lets through 1 minus its alpha and the shares multiply:
        // alphas of .5 and .6 leave .5 * .4 = .2.
        float Light(int from) => _root.Owner.Children.Skip(from).Where(static c => c.ActiveSelf && c.Get<PanelController>() == null)
            .Aggregate(1f, static (light, shade) => light * (1 - shade.Get<Image>()!.Color.A));
    }

    [Fact]
    public void QueuedPanelsComeOneAfterAnother()
    {
        string[] names = ["A", "B", "C"];
        // ToArray runs the pushes at once and in order. Left lazy, they would happen during the
        // loop below, and again with a second pass.
        var panels = names.Select(n => PanelRoot.PushOuterPanel(typeof(Root), Template<Popup>(n), PushMode.Queued)!).ToArray();
        foreach (var panel in panels)
        {
            _app.Run(.1f);
            // One queued panel at a time is in the stack; closing it lets the next one in.
            Assert.Same(panel, Assert.Single(_root.Panels));
            panel.Back();
        }
        _app.Run(.1f);
        Assert.False(_root.IsBusy(queueInvolved: true));
    }

    [Fact]
    public void ABlockedQueueMovesOnAtTheNextClosing()
    {
        var a = _root.AddPanelToQueue(Template<Popup>("A"))!;
        var b = _root.AddPanelToQueue(Template<Popup>("B"))!;
        _root.Blocks = true;
        _app.Run(.1f);
        a.Back();
        _app.Run(.3f);
        // Lifting the block does not start the queue by itself, so B still waits and the screen
        // must not stay dark for it. The queue is looked at again when a panel closes, which the
        // push and Back of A bring about.
        _root.Blocks = false;
        _app.Run(.1f);
        Assert.Equal((false, false), (b.Displayed, _root.Owner.Find("BtnBackBackground")!.ActiveSelf));
        _root.PushPanelToTop(a);
        _app.Run(.1f);
        a.Back();
        _app.Run(.1f);
        Assert.True(b.Displayed);
    }

    [Fact]
    public void ALockedPanelStays()
    {
        var a = _root.PushPanelToTop(Template<Popup>("A"))!;
        a.Lock(true);
        _app.Step();
        var b = _root.PushPanel(Template<Popup>("B")); // cannot take its place, so it stands on it
        _app.Step();
        _root.PopAllPanels();
        _app.Run(.1f);
        Assert.Equal((true, false), (a.Owner.ActiveSelf, b.Owner.ActiveSelf));
        // The Escape key closes the top panel, but it respects the lock as well.
        _app.PressKey(Key.Escape);
        Assert.True(a.Displayed);
        a.Lock(false);
        _app.PressKey(Key.Escape);
        Assert.False(a.Displayed);
    }

    [Fact]
    public void WishesDuringATransitionAreFollowedAfterIt()
    {
        // Game time stands still in this test, and the fades must run all the same.
        Time.Scale = 0;
        var template = Template<SlowPopup>("A");
        var a = _root.PushPanelToTop(template)!;
        // A has just begun its .2 second fade in, so the pop is remembered. After .1 seconds A is
        // still on but takes no input; after .5 it has faded in and out, .2 + .2 = .4, and is off.
        _root.PopAllPanels();
        _app.Run(.1f);
        Assert.Equal((true, false), (a.Owner.ActiveSelf, a.CanvasGroup.Interactable));
        _app.Run(.4f);
        Assert.False(a.Owner.ActiveSelf);

        _root.PushPanelToTop(template);
        _app.Run(.3f);
        a.Back();
        _app.Run(.1f);
        // A is .1 seconds into its fade out. The push is kept until that ends and then opens the
        // same panel, which must stand in the stack once, not twice.
        _root.PushPanelToTop(template); // opened again while it closes
        _app.Run(.5f);
        Assert.Equal((true, true), (a.Owner.ActiveSelf, a.CanvasGroup.Interactable));
        Assert.Single(_root.Panels);
    }

    private sealed class BouncyPopup : Runtime.UI.AnimatedPanelController;

    [Fact]
    public void APopupThatIsOpenedAgainWhileItFadesIsSeenWhole()
    {
        var popup = _root.PushPanelToTop(Template<BouncyPopup>("A"))!;
        _app.Run(.5f);
        popup.Back();
        // Checked without a step in between: a closing popup lets the pointer through from the
        // moment of Back, and has to block it again once it is reopened.
        Assert.False(popup.CanvasGroup.BlocksPointer);
        _root.PushPanelToTop(popup);
        _app.Run(.6f);
        Assert.Equal((1, Vector3.One, true), (popup.CanvasGroup.Alpha, popup.Transform.LocalScale, popup.CanvasGroup.BlocksPointer));
    }

    [Fact]
    public void ATapBesideThePanelClosesIt()
    {
        var a = _root.PushPanelToTop(Template<Popup>("A"))!;
        _app.Run(.3f);
        _app.Tap(new(540, 960)); // on it
        Assert.True(a.Displayed);
        // The dimmer is tapped by name here, while the panel lies over it and takes the tap.
        _app.Tap("BtnBackBackground", allowOthers: true);
        Assert.True(a.Displayed);
        _app.Tap(new(540, 1800));
        _app.Run(.4f);
        Assert.False(a.Displayed);
        Assert.Null(Scenes.FindFirst<Button>()); // the dimmer is gone as well
    }

    [Fact]
    public void TheSecondClickOfADoubleClickOnAClosingPanelReachesNothingBehindIt()
    {
        var clicks = 0;
        _root.Owner.Parent!.Add(Ui.Box("Behind").With([new Image(), new JustButton { Clicked = () => clicks++ }]));
        // The root has to lie in front of the button, or the tap would reach the button even while
        // something still covers it.
        _root.Owner.SetAsLastSibling();
        var first = _root.PushPanelToTop(Template<Popup>("A"))!;
        _root.PushPanelToTop(Template<Popup>("B"));
        _app.Run(.3f);
        _root.PopAllPanels();
        _app.Run(.25f);
        // The panels have no fade, yet .25 seconds after closing a tap is still held off. By .45
        // seconds the way to the button is free again.
        _app.Tap(new(540, 960));
        Assert.Equal((0, false), (clicks, first.Displayed));
        _app.Run(.2f);
        _app.Tap(new(540, 960));
        Assert.Equal(1, clicks);
    }

    /// <summary>Also while the panel that holds both grows, and in a window of another size.</summary>
    [Fact]
    public void TheDimmerBehindAPanelsOwnPopupCoversTheWholeScreen()
    {
        var holder = _root.PushPanelToTop(Template<Popup>("A"))!;
        _app.Step();
        holder.PushPanelToTop(Template<Popup>("B", size: 100));
        // B's dimmer lies inside the holder, which is moved and drawn at half size. It must make
        // up for both, and for the new window size.
        holder.Owner.At(200, 300).Transform.LocalScale = new(.5f);
        _app.Resize(1600, 900);
        _app.Run(.3f);
        var dimmer = holder.Owner.Find("BtnBackBackground")!;
        Span<Vector3> covered = stackalloc Vector3[4], screen = stackalloc Vector3[4];
        dimmer.Rect.GetWorldCorners(covered);
        _root.Rect.GetWorldCorners(screen);
        // Corners 0 and 2 lie opposite each other, so they give the full extent. The width must
        // match the screen to a whole unit, while the height may reach beyond it.
        Assert.Equal((screen[0].X, screen[2].X), (MathF.Round(covered[0].X), MathF.Round(covered[2].X)));
        Assert.True(covered[0].Y <= screen[0].Y && covered[2].Y >= screen[2].Y);

        holder.Back();
        _app.Run(.3f);
        holder.Back();
        _app.Run(.3f);
        Assert.False(_root.IsBusy());
    }

    [Fact]
    public void APanelOfTheSceneKeepsItsPlaceWhenItIsPushed()
    {
        var panel = Template<Popup>("A");
        // The anchor sits in a corner and the panel starts switched off, so its local position
        // means something else there than under the root. The push gives it a new parent and must
        // keep its place in the world.
        var corner = _root.Owner.Parent!.Add(new SceneObject("Corner"));
        corner.Rect.Anchor = Vector2.Zero;
        corner.Add(panel.Owner.Off());
        panel.Owner.Rect.AnchoredPosition = new(300, 250);
        _app.Step();
        var place = panel.Transform.Position;
        _root.PushPanelToTop(panel);
        _app.Step();
        Assert.Same(_root.Owner, panel.Owner.Parent);
        Assert.InRange(Vector3.Distance(place, panel.Transform.Position), 0, .01f);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void TheDimmerOutlivesAPanelThatHeldIt(bool isDestroyed)
    {
        var template = Template<Popup>("A");
        template.useOnce = true;
        var holder = _root.PushPanelToTop(template)!;
        // With B on top the dimmer moves into the holder. As the holder is used once, it is
        // destroyed after hiding, and the dimmer must not perish with it.
        holder.PushPanelToTop(Template<Popup>("B"));
        var next = _root.AddPanelToQueue(Template<Popup>("C"))!;
        _app.Run(.3f);
        if (isDestroyed) holder.Owner.Destroy();
        else _root.PopAllPanels();
        _app.Run(.3f);
        Assert.True(next.Displayed);
        // C closes by a tap beside it, which shows that the dimmer is back and still working.
        _app.Tap(new(540, 1800));
        Assert.False(next.Displayed);
    }

    [Fact]
    public void OnceUsedPanelsEndAfterHiding()
    {
        var template = Template<Popup>("A");
        template.useOnce = true;
        var first = _root.PushPanelToTop(template)!;
        _app.Step();
        first.Back();
        _app.Run(.05f);
        // Shortly after Back the copy can still be found, and it is destroyed a little later. A
        // new push of the template then has to make a fresh copy.
        Assert.Same(first, _root.LatestCopy(template));
        _app.Run(.1f);
        Assert.False(first.IsAlive());
        Assert.NotSame(first, _root.PushPanelToTop(template));

        var queued = _root.AddPanelToQueue(template);
        _root.PopAllPanels();
        _app.Run(.1f);
        Assert.Same(queued, _root.TopPanel); // not another copy, which nobody has filled
    }

    [Fact]
    public void NoPanelThatFailsOrVanishesKeepsOthersWaiting()
    {
        ExpectError("no content");
        ExpectError("no effect");
        Log.ConsoleLevel = LogLevel.Error + 1;
        var broken = _root.PushPanelToTop(Template<BrokenPopup>("A"))!;
        var second = _root.AddPanelToQueue(Template<Popup>("B"))!;
        var third = _root.AddPanelToQueue(Template<Popup>("C"))!;
        _app.Run(.1f);
        // Both failures are over: the panel is on, and it is no longer in transition. Otherwise
        // the queue would wait for it without end.
        Assert.Equal((true, false), (broken.Owner.ActiveSelf, broken.Transiting));
        broken.Back();
        _app.Run(.1f);
        Assert.True(second.Displayed);
        // Destroying the open panel skips its hiding altogether, and the queue must still notice
        // that the place is free.
        second.Owner.Destroy();
        _app.Run(.1f);
        Log.ConsoleLevel = LogLevel.Info;
        Assert.Same(third, Assert.Single(_root.Panels));
    }
}
