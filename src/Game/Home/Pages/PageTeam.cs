using LiveOps;
using LiveOps.UI;

namespace Runtime;

/// <summary>The team tab. There are no teams yet: it says so, and points to the social page meanwhile.</summary>
public sealed class PageTeam : SnapScrollPage
{
    public override Tab page => Tab.Team;

    public static PageTeam Build()
    {
        var page = new PageTeam();
        page.m_Main = Ui.Box("Main").With([
            Ui.Picture("light-pool", 1300, 1300).At(0, 240),
            Theme.Rays(1100).At(0, 240),
            Ui.Box("Left", 250, 250).At(-240, 250).With([new Swaying { Degrees = 9 }, Ui.Picture("avatar-cat", 250)]),
            Ui.Box("Right", 250, 250).At(240, 250).With([new Swaying { Degrees = -9 }, Ui.Picture("avatar-fox", 250)]),
            Ui.Box("Front", 330, 330).At(0, 290).With([new IdlePulse { Strength = .06f }, Ui.Picture("avatar-bear", 330)]),
            Ui.Box(new UiFigure("bear", "wave"), 640, 674).At(0, -680),
            Ui.Box("Board", 820, 380).At(0, -190).With([
                new Image("popup-frame"),
                Theme.Ribbon("", 760).Top(-66).Localize(LocalizationCommon.comming_soon),
                Ui.Text("", 46, TextStyle.Body).Height(180).FillWidth(80).Shift(0, -24).Localize(LocalizationCommon.comming_soon_des),
            ]),
            FanpageButton.Build().At(0, 700),
        ]);
        Ui.Box("Page Team").With([page, page.m_Main]);
        return page;
    }
}
