using Runtime;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    private const float PlayWidth = 580, PlayHeight = 236, ChestX = 416;
    private const float StallWidth = 900, SmallStall = .76f, LargeStall = .922f, StallFoot = -257;

    private readonly JustButton m_btnPlay = new();
    private readonly Image _ground = new("btn-green");
    private readonly Image _decoration = Ui.Picture("deco-normal");
    private readonly Image glowFrame = Theme.Glow(36);
    private readonly Label descTxt = Ui.Text("", 120, TextStyle.Play).FillWidth(40).Shift(0, 34);
    private readonly Label _levelTxt = Ui.Text("", 54, TextStyle.Play with { FillBottom = null }).FillWidth(60).Shift(0, -58);
    private readonly ImageWithTextLabel diffTxt = Theme.Plate("", 330, 66).Bottom(-44);
    private readonly LevelShowcase m_levelShowcase = LevelShowcase.Build();
    private readonly Fireworks _fireworks = Theme.Fireworks(620, 240).At(0, 480).Off();
    private readonly HomeStall _stall;
    private readonly SideColumn _leftColumn;
    private readonly SideColumn _rightColumn;

    private PageMain()
    {
        _stall = HomeStall.Build(m_levelShowcase).Pivot(.5f, 0).At(0, 0).Scale(LargeStall);
        _stall.Rect.AnchoredPosition = new(0, StallFoot);
        _leftColumn = SideColumn.Build(onLeft: true, _contests.Owner);
        _rightColumn = SideColumn.Build(onLeft: false, _gifts.Owner, _offerStrip);
    }

    /// <summary>Where boosters and power-ups land.</summary>
    public UiRect PlayButton => m_btnPlay.Rect;

    public static PageMain Build()
    {
        var page = new PageMain();
        page.m_Main = Ui.Box("Main").With([
            new ReadyHops(),
            page._fireworks,
            page._stall,
            page._leftColumn,
            page._rightColumn,
            page._collectionPlace.Top(172),
            page.PlayPlace(),
        ]);
        page.AddCollectionBar(page._collectionPlace);
        page.AddOfferButtons(page._offerStrip);
        Ui.Box("Page Main").With([page, page.m_Main]);
        return page;
    }

    /// <summary>It hangs a quarter above the foot of the screen, so that tall screens spread the room above and below.</summary>
    private SceneObject PlayPlace()
    {
        var light = Ui.Picture("light-pool", 1000, 480);
        light.SetAlpha(.8f);
        var button = Ui.Box("Play", PlayWidth, PlayHeight)
            .With([_ground, m_btnPlay, new IdlePulse(), glowFrame, descTxt, _levelTxt, _decoration, diffTxt]);
        var place = Ui.Box("Play place", PlayWidth, PlayHeight).With([light, button, Beside(_levelChest, -1), Beside(_starChest, 1)]);
        place.Rect.Anchor = new(.5f, .25f);
        place.Rect.AnchoredPosition = new(0, -45);
        return place;

        static SceneObject Beside(PageMainSideMenu menu, int side) =>
            Ui.Box("Chest place", 200, PlayHeight).At(side * ChestX, 0).With([menu]);
    }

    /// <summary>The market grows with its features: the stall makes room for their columns, and the sky celebrates.</summary>
    protected override void OnLateFrame()
    {
        var buttons = _leftColumn.Count + _rightColumn.Count;
        var room = (Rect.Width - 2 * SideColumn.Width) / StallWidth;
        _stall.Scale(buttons == 0 ? LargeStall : Math.Clamp(room, SmallStall, LargeStall));
        _fireworks.SetActive(buttons >= 3);
    }
}
