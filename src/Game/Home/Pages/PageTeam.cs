using LiveOps.UI;

namespace Runtime;

/// <summary>The team tab. There are no teams yet: it says so, and points to the social page meanwhile.</summary>
public sealed class PageTeam : SnapScrollPage
{
    public override Tab page => Tab.Team;

    public static PageTeam Build()
    {
        var page = new PageTeam();
        var sentence = Ui.Text("", 50, TextStyle.Body).Localize(LocalizationCommon.comming_soon_des);
        page.m_Main = Ui.Box("Main").With([
            Theme.NightRays(1500).At(0, 330),
            Ui.Box("Cooks", 1080, 560).At(0, 390).With([
                Theme.Hero("hero-cat", 340, order: 1).Bottom(-20).Shift(-310, 0),
                Theme.Hero("hero-fox", 340, order: 2).Bottom(-20).Shift(310, 0),
                Theme.Hero("hero-bear-show", 580).Bottom(),
            ]),
            Theme.Frame(920, 560).At(0, -200).With([
                Ui.Column("Words", 36).Shift(0, -24).With([
                    Ui.Box("Sentence", 760, 150).With([sentence.Fill()]),
                    FanpageButton.Build(),
                ]),
                Theme.Ribbon("", 1000).Top(-66).Localize(LocalizationCommon.comming_soon),
            ]),
        ]);
        Ui.Box("Page Team").With([page, page.m_Main]);
        return page;
    }
}
