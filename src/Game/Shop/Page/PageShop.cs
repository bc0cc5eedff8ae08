using Analytics;

namespace LiveOps.UI;

/// <summary>The shop's page of the home screen.</summary>
public sealed class PageShop : SnapScrollPage
{
    private bool m_reportsShowing;

    public override Tab page => Tab.Shop;

    public static PageShop Build()
    {
        var page = new PageShop();
        page.m_Main = Ui.Box("Main").Off().With([
            new ClipRect(),
            ShopParts.Ground(),
            ShopContent.Build(coinsFirst: false, roomAbove: 238, roomBelow: 300),
            ShopParts.Awning(),
        ]);
        Ui.Box("Page Shop").With([page, page.m_Main]);
        return page;
    }

    public override void Show()
    {
        m_reportsShowing = true;
        base.Show();
    }

    public override void Hide()
    {
        m_reportsShowing = false;
        if (Showing) ShopReports.Closed(Feature_IAP_TRACK.PLACEMENT._shop, m_duration);
        base.Hide();
    }

    /// <summary>The report waits for the end of the frame: home opens the page before it says where the player came from.</summary>
    protected override void OnLateFrame()
    {
        if (!m_reportsShowing) return;
        m_reportsShowing = false;
        ShopReports.Shown(Feature_IAP_TRACK.PLACEMENT._shop, accessFromCurrencyIcon ? "currency_icon" : "home");
    }
}
