using Runtime;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    private const float PlayWidth = 620, PlayHeight = 250;

    private readonly JustButton m_btnPlay = new();
    private readonly Image _ground = new("btn-green");
    private readonly Image _decoration = Ui.Picture("deco-normal");
    private readonly Image glowFrame = Ui.Box(new Image("btn-glow") { CatchesPointer = false }).Fill(-36);
    private readonly Label descTxt = Ui.Text("", 120, TextStyle.Play).FillWidth(40).Shift(0, 34);
    private readonly Label _levelTxt = Ui.Text("", 54, TextStyle.Play with { FillBottom = null }).FillWidth(60).Shift(0, -62);
    private readonly ImageWithTextLabel diffTxt = Theme.Plate("", 330, 66).Bottom(-44);
    private readonly LevelShowcase m_levelShowcase = LevelShowcase.Build();

    /// <summary>Where things go that the next level will use.</summary>
    public UiRect PlayButton => m_btnPlay.Rect;

    public static PageMain Build()
    {
        var page = new PageMain();
        page.m_Main = Ui.Box("Main").With([
            HomeStall.Build(page.m_levelShowcase).At(0, 139).Scale(.922f),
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
            .With([_ground, m_btnPlay, new IdlePulse(), glowFrame, descTxt, _levelTxt, _decoration, diffTxt]);
        var place = Ui.Box("Play place", PlayWidth, PlayHeight).With([light, button]);
        place.Rect.Anchor = new(.5f, .25f);
        place.Rect.AnchoredPosition = new(0, -15);
        return place;
    }
}
