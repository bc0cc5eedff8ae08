using Vantle.UI;

namespace VantleTests;

public sealed class PageTests : IDisposable
{
    private sealed class Page : SnapScrollItem
    {
        public int Refreshes;
        protected override void Refresh() => Refreshes++;
    }

    private readonly HeadlessApp _app = new();
    private readonly HorizontalSnapScrollView _view = new();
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
    }

    public void Dispose() => _app.Dispose();

    private string Shown => string.Concat(_pages.Select(p => p.m_Main!.ActiveSelf ? '1' : '0'));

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
        Assert.Equal((1, 1, 2), (_pages[0].Refreshes, _pages[1].Refreshes, _pages[2].Refreshes));
    }

    [Fact]
    public void PagesAreReachedByCodeAndFollowTheWindow()
    {
        _view.MoveToItem(0);
        Assert.Empty(_heard); // it is in view already
        _view.MoveToItem(2);
        _app.Run(.2f);
        Assert.True(_view.IsSnapping);
        _view.MoveToItem(_pages[1], pImmediately: true); // the old way must not go on
        _app.Run(.5f);
        Assert.Equal(("010", false), (Shown, _view.IsSnapping));
        _app.Resize(1500, 900);
        _app.Run(.1f);
        Assert.Equal(_view.Rect.Width, _pages[1].Rect.Width);
        Assert.Equal("010", Shown);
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
        _app.Drag(new(540, 700), new(560, 1100));
        Assert.Equal(0, _view.FocusedItemIndex);
        Assert.True(list.Position.Y < .95f);
    }

    [Fact]
    public void AnUpwardDragDoesNotStopAPageHalfWay()
    {
        _view.MoveToItem(1);
        _app.Drag(new(540, 700), new(540, 1100), .1f);
        _app.Run(.5f);
        Assert.Equal(("010", "page 1 end"), (Shown, string.Join(" ", _heard)));
    }
}
