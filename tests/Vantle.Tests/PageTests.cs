/*
 * Checks how a horizontally snapping view picks, shows and refreshes its pages, by driving a
 * headless app with drags, moves by code and frame steps. The constructor puts three counting
 * pages into the view, steps once and empties _heard, so a test starts on page 0 with nothing
 * recorded. The view's callbacks then append to _heard, which Swipe clears before it drags and
 * returns after the glide, while Shown tells which pages have their main part switched on. A glide
 * advances while _app steps or runs, so a test must do that before it reads where the glide has
 * led.
 */
using Vantle.UI;

namespace VantleTests;

public sealed class PageTests : IDisposable
{
    /// <summary>
    /// Counts the calls of its hooks. Show and OnPageFrame pass the call on to the base class, so
    /// the page still behaves as a page, while Refresh does nothing but count.
    /// </summary>
    private sealed class Page : SnapScrollItem
    {
        public int Refreshes;
        public int Showings;
        public int Frames;
        protected override void Refresh() => Refreshes++;

        protected override void OnPageFrame()
        {
            Frames++;
            base.OnPageFrame();
        }

        public override void Show()
        {
            Showings++;
            base.Show();
        }
    }

    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Equal limits hold a glide at .4 seconds whatever its distance, so the half second that Swipe
    /// runs outlasts it.
    /// </summary>
    private readonly HorizontalSnapScrollView _view = new() { Inertia = false, m_MinSpringTime = .4f, m_MaxSpringTime = .4f };
    private readonly Page[] _pages = [new(), new(), new()];
    private readonly List<string> _heard = [];

    public PageTests()
    {
        var content = Ui.Box("Content");
        foreach (var page in _pages) content.With([Ui.Box("Page").With([page, page.m_Main = Ui.Box("Main").With([new Image()])])]);
        _view.Content = content.Rect;
        _view.onIndexChanged = i => _heard.Add("page " + i);
        _view.onScrollEnd = () => _heard.Add("end");
        Scenes.Active.Add(Ui.Screen("UI").With([Ui.Box("View").With([_view, content])]));
        _app.Step();
        _heard.Clear();
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Gives one digit for each page, in order: "110" means that the main parts of pages 0 and 1
    /// are on and that of page 2 is off.
    /// </summary>
    private string Shown => string.Concat(_pages.Select(p => p.m_Main!.ActiveSelf ? '1' : '0'));

    /// <summary>
    /// A negative distance drags to the left, towards the next page. The pointer also rises by 30,
    /// so the drag is not purely sideways.
    /// </summary>
    private string Swipe(float by)
    {
        _heard.Clear();
        _app.Drag(new(540, 900), new(540 + by, 930), .1f);
        _app.Run(.5f);
        return string.Join(" ", _heard);
    }

    [Fact]
    public void ASwipeTurnsOnePageAndATremorNone()
    {
        Assert.Equal("100", Shown);
        Assert.Equal("page 1 end", Swipe(-200));
        Assert.Equal("end", Swipe(-40));
        Assert.Equal("page 2 end", Swipe(-900));
        Assert.Equal("end", Swipe(-400)); // there is no further page
        Assert.Equal(("001", 2), (Shown, _view.FocusedItemIndex));
        // Page 2 counts twice: the drag of 40 on page 1 already brings its edge into view, it goes
        // off again, and the drag of 900 brings it back.
        Assert.Equal(
            new { Pages0Showings = 1, Pages1Showings = 1, Showings = 2 },
            new { Pages0Showings = _pages[0].Showings, Pages1Showings = _pages[1].Showings, _pages[2].Showings });
    }

    [Fact]
    public void PagesAreReachedByCodeAndFollowTheWindow()
    {
        _view.MoveToItem(0);
        Assert.Empty(_heard); // it is in view already
        _view.MoveToItem(2);
        // This is half of the .4 second glide, so the immediate move below meets one that is still
        // under way.
        _app.Run(.2f);
        Assert.True(_view.IsSnapping);
        _view.MoveToItem(_pages[1], pImmediately: true); // the old way must not go on
        _app.Run(.5f);
        Assert.Equal(("010", false), (Shown, _view.IsSnapping));
        _app.Resize(1500, 900);
        _app.Run(.1f);
        Assert.Equal(_view.Rect.Width, _pages[1].Rect.Width);
        Assert.Equal("010", Shown);
        // With page 0 switched off the view lists two pages. The focused page stays the same
        // object, but its index falls from 1 to 0.
        _pages[0].Owner.SetActive(false);
        _app.Run(.1f);
        Assert.Equal((2, 0, _pages[1]), (_view.Items.Count, _view.FocusedItemIndex, _view.FocusedItem));
    }

    [Fact]
    public void AListInsideAPageHandsSidewaysDragsOn()
    {
        var rows = Ui.Box("Rows", 1000, 4000);
        var list = Ui.Scroll(rows, 1000, 1000);
        _pages[0].m_Main!.With([list]);
        _app.Run(.1f);
        Swipe(-300);
        Assert.Equal(1, _view.FocusedItemIndex);
        _view.MoveToItem(0, true);
        // The drag goes 20 sideways and 400 up, so the list takes it and the view keeps its page.
        _app.Drag(new(540, 700), new(560, 1100));
        Assert.Equal(0, _view.FocusedItemIndex);
        Assert.True(list.Position.Y < .95f);

        // The page with the list leaves the view, and is switched off, while the finger is still down.
        Assert.EndsWith(" end", Swipe(-1600));
        Assert.Equal((1, false), (Shown.Count(static page => page == '1'), _view.IsDragging));
    }

    [Fact]
    public void AnUpwardDragDoesNotStopAPageHalfWay()
    {
        _view.MoveToItem(1);
        // The drag begins while the glide to page 1 is under way, and that glide must still arrive
        // and report its end.
        _app.Drag(new(540, 700), new(540, 1100), .1f);
        _app.Run(.5f);
        Assert.Equal(("010", "page 1 end"), (Shown, string.Join(" ", _heard)));
    }

    [Fact]
    public void AViewOpensOnItsStartPageAlsoAmongPagesThatARowPlaces()
    {
        // A second view, smaller than the first, gets its pages from a row that leaves gaps of 30.
        // It shares _heard, which the constructor has emptied.
        var view = new HorizontalSnapScrollView { m_StartIndex = 1, m_TargetPosOffset = new(40, 0) };
        var content = Ui.Row("Content", spacing: 30).With([.. Enumerable.Range(0, 3).Select(_ => (UiPart)Ui.Box("Page").With(new Page()))]);
        view.Content = content.Rect;
        view.onIndexChanged = i => _heard.Add("page " + i);
        view.onScrollEnd = () => _heard.Add("end");
        Scenes.Active.Add(Ui.Screen("UI").With([Ui.Box("View", 600, 600).With([view, content])]));
        _app.Run(.1f);
        Assert.Equal(("page 1 end", 3), (string.Join(" ", _heard), view.TotalItems));
        Assert.Equal(-40, OffCentre(), .1f);
        view.MoveToItem(2, pImmediately: true);
        Assert.Equal(0, OffCentre(), .1f); // the content reaches no further

        float OffCentre() => view.Rect.ToLocal(view.FocusedItem!.Rect.Position).X;
    }

    [Fact]
    public void OnlyAPageThatKeepsActiveIsSteppedBeyondItsRefresh()
    {
        // Page 2 lies beyond this swipe from page 0 to page 1, yet it is refreshed as often as
        // page 0. Its frame count must pass 30 within the .6 seconds that Swipe takes, while page
        // 0 gets one frame for each refresh.
        _pages[2].m_keepActive = true;
        Swipe(-200);
        Assert.Equal(
            new { Frames = 2, Pages0Refreshes = 2, Refreshes = 2 },
            new { _pages[0].Frames, Pages0Refreshes = _pages[0].Refreshes, _pages[2].Refreshes }); // the drag and the glide
        Assert.True(_pages[2].Frames > 30);
    }

    /// <summary>
    /// A swipe of 300 stays below the reaction distance of 1000, so nearness decides. If a page is
    /// 1080 wide, the drag leaves the centres at -300 and 780: from point 0 page 0 is nearer (300
    /// against 780), from point 400 page 1 is (380 against 700).
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(400, 1)]
    public void TheFocusGoesToThePageNearestToTheReferencePoint(float pointX, int focused)
    {
        var point = Ui.Box("Point", 10, 10).At(pointX, 0);
        _view.Owner.With([point]);
        _view.m_PointToCheckDistanceToCenter = point.Rect;
        _view.m_AutoSetMinScrollReaction = false;
        _view.m_MinScrollReaction = 1000;
        Swipe(-300);
        Assert.Equal((focused, focused == 0 ? "100" : "010"), (_view.FocusedItemIndex, Shown));
    }

    [Fact]
    public void ReversedPagesTurnTheOtherWay()
    {
        _view.m_ReverseList = true;
        _view.Validate();
        // Page 0 now has its neighbour on the left, so a drag to the left finds no page and one to
        // the right turns to page 1.
        Assert.Equal("end", Swipe(-200));
        Assert.Equal("page 1 end", Swipe(200));
        Assert.Equal("010", Shown);
    }

    [Fact]
    public void AFlingSnapsOnlyOnceItIsSlowAndEachScrollRefreshesAllPages()
    {
        _view.Inertia = true;
        _app.Drag(new(800, 900), new(500, 900), .15f);
        _app.Step();
        Assert.Equal(new { IsSnapping = false, Shown = "110", Refreshes = 1 }, new { _view.IsSnapping, Shown, _pages[2].Refreshes });
        var speed = 0f;
        // Speed is measured as distance per frame. The check inside also bounds the loop: a view
        // that slowed down without snapping would fail there instead of looping on. The last value
        // read is the speed just before the snap.
        while (!_view.IsSnapping)
        {
            speed = MathF.Abs(_view.Velocity.X) * HeadlessApp.FrameTime;
            Assert.True(speed > 14);
            _app.Step();
        }
        Assert.InRange(speed, 14, 16);
        _app.Run(.5f);
        Assert.Equal(
            new { FocusedItemIndex = 1, Shown = "010", Refreshes = 2 },
            new { _view.FocusedItemIndex, Shown, _pages[2].Refreshes });
    }

    /// <summary>
    /// The speed counts per frame. With a page 1080 wide and 60 frames a second, 1080 / 24 = 45
    /// frames, or .75 seconds, which lies within the limits. A speed of 1000 would need about one
    /// frame and is held at .5 seconds, a speed of 1 would need 1080 frames and is cut to 1 second.
    /// </summary>
    [Theory]
    [InlineData(1000, .5f)]
    [InlineData(24, .75f)]
    [InlineData(1, 1)]
    public void AGlideTakesItsDistanceOverItsSpeedWithinLimits(float speed, float seconds)
    {
        _view.m_MinSpringTime = .5f;
        _view.m_MaxSpringTime = 1;
        _view.m_SpringThreshold = speed;
        _view.MoveToItem(1);
        var start = Time.UnscaledNow;
        _app.RunUntil(() => !_view.IsSnapping);
        Assert.Equal(seconds, Time.UnscaledNow - start, .03f);
    }

    [Theory]
    [InlineData(ScrollEnds.Elastic, true)]
    [InlineData(ScrollEnds.Free, false)]
    public void ContentPulledPastItsEndComesBackUnlessItsEndsAreFree(ScrollEnds ends, bool comesBack)
    {
        _view.Ends = ends;
        var rest = _view.Content!.AnchoredPosition;
        // At page 0 a drag to the right pulls the content past its start. Elastic ends must return
        // it to exactly its former position within the half second that Swipe runs.
        Swipe(300);
        Assert.Equal(comesBack, rest == _view.Content.AnchoredPosition);
    }
}
