namespace LiveOps.UI;

/// <summary>
/// Stands where a page is still being built, and shows a little of what it will be about. The stall keeper asks for patience.
/// </summary>
public sealed class PageComingSoon(SnapScrollPage.Tab tab) : SnapScrollPage
{
    public override Tab page => tab;

    public static PageComingSoon Build(Tab tab, params ReadOnlySpan<string> goods) => Lay(new PageComingSoon(tab), goods);

    /// <summary>Gives any page the board, under three pictures of which the middle one stands in front.</summary>
    public static T Lay<T>(T page, params ReadOnlySpan<string> goods) where T : SnapScrollPage
    {
        page.m_Main = Ui.Box("Main").With([
            Ui.Picture("light-pool", 1300, 1300).At(0, 240),
            Theme.Rays(1100).At(0, 240),
            Ui.Box("Left", 250, 250).At(-240, 250).With([new Swaying { Degrees = 9 }, Ui.Picture(goods[0], 250)]),
            Ui.Box("Right", 250, 250).At(240, 250).With([new Swaying { Degrees = -9 }, Ui.Picture(goods[2], 250)]),
            Ui.Box("Front", 330, 330).At(0, 290).With([new IdlePulse { Strength = .06f }, Ui.Picture(goods[1], 330)]),
            Ui.Box(new UiFigure("bear", "wave"), 640, 674).At(0, -680),
            Ui.Box("Board", 820, 380).At(0, -190).With([
                new Image("popup-frame"),
                Theme.Ribbon("", 760).Top(-66).Localize(LocalizationCommon.comming_soon),
                Ui.Text("", 46, TextStyle.Body).Height(180).FillWidth(80).Shift(0, -24).Localize(LocalizationCommon.comming_soon_des),
            ]),
        ]);
        Ui.Box("Page " + page.page).With([page, page.m_Main]);
        return page;
    }
}
