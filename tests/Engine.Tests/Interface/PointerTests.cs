/*
 * Drives a headless app with taps, drags and keys, and checks which objects hear of them and in
 * what order. Small test components write their object's name and the notice into the shared
 * _heard list; Heard joins that list into one string and empties it. Objects built by Thing sit
 * around the middle of a 1080 by 2340 screen, so an offset of 0 is pixel (540, 1170). Calls on
 * _app run the frames, and actions delayed with After change the scene in the middle of a press.
 */
namespace EngineTests;

public sealed class PointerTests : IDisposable
{
    private readonly HeadlessApp _app = new(1080, 2340);
    private readonly List<string> _heard = [];
    /// <summary>
    /// Field initializers run in text order, so the app exists before the active scene is asked
    /// for.
    /// </summary>
    private readonly SceneObject _canvas = Scenes.Active.Add(new SceneObject("canvas") { new Canvas() });
    public void Dispose() => _app.Dispose();

    private sealed class Ear(List<string> heard) : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public Ear() : this([]) { }
        public void OnPointerDown(PointerEvent e) => heard.Add(Name + ".down");
        public void OnPointerUp(PointerEvent e) => heard.Add(Name + ".up");
        public void OnPointerClick(PointerEvent e) => heard.Add(Name + ".click");
    }

    /// <summary>
    /// With passesOn, only the beginning of a drag goes on to the parents; its end is heard here
    /// alone.
    /// </summary>
    private sealed class Puller(List<string> heard, bool passesOn = false) : Component, IBeginDrag, IDrag, IEndDrag
    {
        public Puller() : this([]) { }
        public void OnBeginDrag(PointerEvent e)
        {
            heard.Add(Name + ".begin");
            if (passesOn) this.PassToParents<IBeginDrag>(e, static (h, e) => h.OnBeginDrag(e));
        }
        public void OnDrag(PointerEvent e) { }
        public void OnEndDrag(PointerEvent e) => heard.Add(Name + ".end");
    }

    /// <summary>
    /// The Image makes the object something a pointer can hit, even without a listener. Among
    /// siblings the one added later lies in front.
    /// </summary>
    private SceneObject Thing(string name, SceneObject? parent = null, float size = 200, float x = 0)
    {
        var thing = (parent ?? _canvas).Add(new SceneObject(name) { new Image() });
        thing.Rect.SizeDelta = new(size);
        thing.Rect.AnchoredPosition = new(x, 0);
        return thing;
    }

    private string Heard()
    {
        // The text is built before the list is emptied, so each assertion sees only the notices
        // since the last call.
        var all = string.Join(' ', _heard);
        _heard.Clear();
        return all;
    }

    [Fact]
    public void NoticesGoToTheNearestListenerAbove()
    {
        var button = Thing("button");
        button.Add(new Ear(_heard));
        button.Add(new Ear(_heard));
        var icon = Thing("icon", button, 50);
        // The icon is hit but has no listener, so both ears on its parent hear each notice.
        _app.Tap(icon);
        Assert.Equal("button.down button.down button.up button.up button.click button.click", Heard());
        // A disabled listener doesn't stop the search; the notice still climbs to the button.
        icon.Add(new Ear(_heard)).Enabled = false;
        _app.Tap("button/icon");
        Assert.StartsWith("button.down", Heard());
    }

    [Fact]
    public void ReleasesElsewhereAreNoClicks()
    {
        Thing("left", x: -200).Add(new Ear(_heard));
        Thing("right", x: 200).Add(new Ear(_heard));
        // Pressed at the centre of "left" and released at the centre of "right": the pressed
        // object hears the release, the other hears nothing.
        _app.Drag(new(340, 1170), new(740, 1170));
        Assert.Equal("left.down left.up", Heard());
        // 30 pixels stay within "left", which reaches from 240 to 440, and nothing here listens
        // for drags, so this is still a click.
        _app.Drag(new(340, 1170), new(370, 1170));
        Assert.Equal("left.down left.up left.click", Heard());
    }

    [Fact]
    public void DragsCancelTheClickAndCanBePassedOn()
    {
        var page = Thing("page", size: 900);
        page.Add(new Puller(_heard));
        var list = Thing("list", page, 600);
        list.Add(new Puller(_heard, passesOn: true));
        var row = Thing("row", list);
        row.Add(new Ear(_heard));
        _app.DragBy(row, new(6, 0));
        Assert.Equal("row.down row.up row.click", Heard());
        // Once the drag begins, the row gets its release before the list hears of the drag, and no
        // click follows. The page hears the beginning only because the list passes it on.
        _app.DragBy(row, new(60, 0));
        Assert.Equal("row.down row.up list.begin page.begin list.end", Heard());
    }

    [Fact]
    public void AHandThatSlidesALittleStillClicksWhatHasShrunkUnderIt()
    {
        var list = Thing("list", size: 600);
        list.Add(new Puller(_heard));
        var row = Thing("row", list);
        var ear = row.Add(new Ear(_heard));
        // The row's right edge is at 540 + 100 = 640, so the press lands 2 pixels inside. At a
        // scale of .9 the edge moves to 630 and the pointer is outside.
        var edge = new Vector2(638, 1170);
        ear.After(.05f, () => row.Transform.LocalScale = new(.9f, .9f, 1));
        _app.Drag(edge, edge + new Vector2(16, 0));
        Assert.Equal("row.down row.up row.click", Heard());
        row.Transform.LocalScale = Vector3.One;
        // One pixel more than the slide above makes it a drag: 16 still click, 17 do not.
        _app.Drag(edge, edge + new Vector2(17, 0));
        Assert.Equal("row.down row.up list.begin list.end", Heard());
    }

    [Theory]
    [InlineData("carried", true), InlineData("scrolled away", false), InlineData("hidden", false), InlineData("destroyed", false)]
    [InlineData("covered", false), InlineData("replaced", false)]
    public void AClickReachesWhatMovesOnButNotWhatIsGone(string fate, bool isClicked)
    {
        var food = Thing("food", size: 60);
        food.Add(new Ear(_heard)).After(.05f, () =>
        {
            // The food is 60 high. Moved by 100, its lower edge is 70 above the pointer and it is
            // still clicked; moved by 220, it is not.
            if (fate is "carried" or "scrolled away") food.Rect.AnchoredPosition = new(0, fate == "carried" ? 100 : 220);
            if (fate is "hidden" or "replaced") food.SetActive(false);
            if (fate == "destroyed") food.Destroy();
            // The newcomer has an ear too, so the check also proves that an object which appears
            // under a held pointer gets no click.
            if (fate is "covered" or "replaced") Thing("other").Add(new Ear(_heard));
        });
        _app.PressAndHold(food, .1f);
        Assert.Equal(isClicked, Heard().Contains(".click"));
    }

    [Fact]
    public void AListThatIsDraggedByAButtonGoesAsFarAsAnyOther()
    {
        var content = Ui.Box("content", 600, 4000);
        _canvas.Add(Ui.Scroll(content, 600, 600).Owner);
        Thing("row", content, 4000).Add(new Ear(_heard));
        _app.Run(.1f);
        var start = content.Rect.AnchoredPosition.Y;
        _app.Drag(new(540, 1000), new(540, 1040), 40 * HeadlessApp.FrameTime); // a pixel in each frame
        // The pointer travels 40 pixels and the list 30 to 32, so about the first ten go into
        // telling a drag from a press.
        Assert.InRange(content.Rect.AnchoredPosition.Y - start, 30, 32); // it glides on a little
    }

    [Fact]
    public void APressEndsWithoutAClickWhenTheWindowLosesTheFocus()
    {
        var list = Thing("list", size: 600);
        list.Add(new Puller(_heard));
        var row = Thing("row", list);
        var ear = row.Add(new Ear(_heard));
        // The focus goes halfway through the hold, so the release comes from the loss of focus and
        // not from the pointer.
        ear.After(.1f, () => _app.SetFocused(false));
        _app.PressAndHold(row, .2f);
        Assert.Equal("row.down row.up", Heard());
        ear.After(.1f, () => _app.SetFocused(false));
        _app.DragBy(row, new(600, 0));
        Assert.Equal("row.down row.up list.begin list.end", Heard());
        // A normal tap shows that the broken-off drag leaves nothing behind that would spoil the
        // next press.
        _app.Tap(row);
        Assert.Equal("row.down row.up row.click", Heard());
    }

    [Fact]
    public void WhatIsHiddenOrLetsTapsThroughIsNotHit()
    {
        var below = Thing("below");
        var above = Thing("above");
        // Full transparency doesn't take an image out of the way: it is still hit first, and
        // tapping what it covers throws.
        above.Get<Image>()!.Color = Color.Clear;
        Assert.Same(above, Input.AllAt(new(540, 1170))[0]);
        Assert.Throws<InvalidOperationException>(() => _app.Tap(below));

        var window = Thing("window");
        window.Add(new ClipRect());
        // The window now spans 840 to 1040, so the tested point at 540 is outside its clip and a
        // child of it can't be hit there.
        window.Rect.AnchoredPosition = new(400, 0);
        above.SetParent(window);
        Assert.Same(below, Input.AllAt(new(540, 1170))[0]);
        above.SetParent(_canvas);

        var group = above.Add(new CanvasGroup { BlocksPointer = false });
        Assert.Same(below, Input.AllAt(new(540, 1170))[0]);
        group.BlocksPointer = true;
        above.Transform.LocalScale = Vector3.Zero;
        Assert.Same(below, Input.AllAt(new(540, 1170))[0]);
        above.Transform.LocalScale = Vector3.One;
        // Its own sorting order puts the earlier sibling in front, and AllAt lists from front to
        // back.
        below.Add(new Canvas { OverrideSorting = true, SortingOrder = 10 });
        Assert.Same(below, Input.AllAt(new(540, 1170))[0]);
        Assert.Equal([below, above], Input.AllAt(new(540, 1170)));
    }

    [Fact]
    public void InTheWorldTheFrontSpriteWinsAndTheInterfaceAlways()
    {
        Scenes.Active.Add(new SceneObject("eye") { new Camera { OrthographicSize = 10 } });
        SceneObject Sprite(string name, int order) => Scenes.Active.Add(new SceneObject(name)
        {
            new SpriteRenderer { SortingLayer = "Shelves", SortingOrder = order }, new BoxCollider { Size = new(2, 2) }, new Ear(_heard),
        });
        Sprite("item", 11);
        var shelf = Sprite("shelf", 10);
        _app.Tap("item");
        Assert.Equal("item.down item.up item.click", Heard());
        Assert.Throws<InvalidOperationException>(() => _app.Tap(shelf));
        // The group's layer now outranks the item's higher order, so the shelf can be tapped.
        shelf.Add(new SortingGroup { SortingLayer = "UI" });
        _app.Tap(shelf);
        Assert.StartsWith("shelf", Heard());
        Assert.False(Input.IsOverInterface);
        // A plain image without any listener is enough to keep the tap from the world behind it,
        // so nothing is heard.
        Thing("dim");
        _app.Tap(shelf, allowOthers: true);
        Assert.Equal(("", true), (Heard(), Input.IsOverInterface));
    }

    private sealed class Typist : Component
    {
        public string Seen = "";
        /// <summary>
        /// Each frame adds an optional "!", then "w" or "-", then the typed text. The expected
        /// string is thus four frames: "!w", "-", "-ab" and "-".
        /// </summary>
        protected override void OnFrame() => Seen += (Input.WentDown(Key.W) ? "!" : "") + (Input.IsHeld(Key.W) ? "w" : "-") + Input.Typed;
    }

    [Fact]
    public void KeysGoDownForOneFrame()
    {
        var typist = _canvas.Add(new Typist());
        _app.PressKey(Key.W);
        _app.TypeText("ab");
        _app.Step();
        Assert.Equal("!w--ab-", typist.Seen);
    }
}
