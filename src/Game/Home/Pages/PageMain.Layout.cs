namespace LiveOps.UI;

public sealed partial class PageMain
{
    private const float PlayWidth = 580, PlayHeight = 236, ChestX = 416;
    private const float StallWidth = 900, SmallStall = .76f, LargeStall = .922f, StallFoot = -257;

    private static readonly Color s_night = "#1B1240";

    private readonly JustButton m_btnPlay = new EagerButton();
    private readonly IdlePulse m_pulse = new();
    private readonly Image m_ground = new("btn-green");
    private readonly Image m_decoration = Ui.Picture("deco-normal");
    private readonly Image glowFrame = Theme.Glow(36);
    private readonly Label descTxt = Ui.Text("", 120, TextStyle.Play).FillWidth(40).Shift(0, 34);
    private readonly Label m_levelTxt = Ui.Text("", 54, TextStyle.Play with { FillBottom = null }).FillWidth(60).Shift(0, -58);
    private readonly ImageWithTextLabel diffTxt = Theme.Plate("", 330, 66).Bottom(-44);
    private readonly LevelShowcase m_levelShowcase = LevelShowcase.Build();
    private readonly Fireworks m_fireworks = Theme.Fireworks(30, 150).At(-216, 480).Off(); // between the left column and the moon
    private readonly HomeStall m_stall;

    private PageMain()
    {
        m_stall = HomeStall.Build(m_levelShowcase).Pivot(.5f, 0).At(0, 0).Scale(LargeStall);
        m_stall.Rect.AnchoredPosition = new(0, StallFoot);
        LeftColumn = SideColumn.Build(onLeft: true, m_contests.Owner);
        RightColumn = SideColumn.Build(onLeft: false, m_gifts.Owner, Ui.Box("Offers").With([m_offerButtons]));
    }

    public SideColumn LeftColumn { get; }
    public SideColumn RightColumn { get; }

    /// <summary>Where boosters and power-ups land.</summary>
    public UiRect PlayButton => m_btnPlay.Rect;

    public static PageMain Build()
    {
        var page = new PageMain();
        page.m_Main = Ui.Box("Main").With([
            new ReadyHops(),
            page.m_fireworks,
            page.m_stall,
            page.LeftColumn,
            page.RightColumn,
            page.CollectionItemBar.Top(172),
            page.PlayPlace(),
        ]);
        Ui.Box("Page Main").With([page, page.m_Main]);
        return page;
    }

    /// <summary>It hangs a quarter above the foot of the screen, so that tall screens spread the room above and below.</summary>
    private SceneObject PlayPlace()
    {
        var light = Ui.Picture("light-pool", 1000, 480);
        light.SetAlpha(.8f);
        var button = Ui.Box("Play", PlayWidth, PlayHeight)
            .With([m_ground, m_btnPlay, m_pulse, glowFrame, descTxt, m_levelTxt, m_decoration, diffTxt]);
        var place = Ui.Box("Play place", PlayWidth, PlayHeight).With([light, button, Beside(m_levelChest, -1), Beside(m_starChest, 1)]);
        place.Rect.Anchor = new(.5f, .25f);
        place.Rect.AnchoredPosition = new(0, -45);
        return place;

        static SceneObject Beside(PageMainSideMenu menu, int side) =>
            Ui.Box("Chest place", 200, PlayHeight).At(side * ChestX, 0).With([menu]);
    }

    /// <summary>Takes the light from the play button: none at 0, most of it at 1.</summary>
    private void DarkenPlayButton(float darkness)
    {
        foreach (var part in m_btnPlay.Owner.GetAllInChildren<Graphic>(includeInactive: true))
        {
            if (part is Label) part.SetAlpha(1 - .5f * darkness);
            else part.Color = Color.Lerp(Color.White, s_night, .55f * darkness);
        }
    }

    /// <summary>The market grows with its features: the stall makes room for their columns, and the sky celebrates.</summary>
    protected override void OnLateFrame()
    {
        var buttons = LeftColumn.Count + RightColumn.Count;
        var room = (Rect.Width - 2 * SideColumn.Width) / StallWidth;
        m_stall.Scale(buttons == 0 ? LargeStall : Math.Clamp(room, SmallStall, LargeStall));
        m_fireworks.SetActive(buttons >= 3);
    }
}
