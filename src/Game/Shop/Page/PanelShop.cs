using LiveOps.UI;

namespace Runtime.UI;

/// <summary>The mini shop. It opens above whatever the player could not pay for, and closes as soon as he has got something.</summary>
public sealed class PanelShop : AnimatedPanelController
{
    /// <summary>It stands where home has its own. Whoever gets coins here leaves the shop, so it never has to count.</summary>
    private readonly ImageWithTextLabel m_coins = Theme.Counter("icon-coin", width: 290);

    public static SceneObject Build()
    {
        var panel = new PanelShop();
        var title = Theme.Ribbon("", 640).Top(128).Localize(LocalizationCommon.Shop);
        var list = ShopContent.Build(coinsFirst: true, roomAbove: 330, roomBelow: 60);
        return Theme.FullPanel(panel, ShopParts.Ground().With([list, ShopParts.Awning()]), [title, panel.m_coins.Top(44).Left(190)]).Owner;
    }

    /// <summary>Opens the mini shop in the running scene; nothing happens in a scene without popups.</summary>
    public static void Open()
    {
        var root = HomeUIRoot.Instance != null ? typeof(PanelHome) : typeof(MainScreen);
        PanelRoot.PushInternalPanel<PanelShop>(root, PushMode.OnTop, pKeepCurrentAndReplace: true);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_coins.label.Text = $"{DataManager.Instance.PlayerData.coins}";
        this.PopupRoot()?.ToggleCoinView(false);
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        if (ParentPanel?.TopPanel is BuyWithCoinPanel) this.PopupRoot()?.ToggleCoinView(true);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    }

    /// <summary>In a level the player is back at the board. At home only the shop closes: the popup below still waits to be paid.</summary>
    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (!Displayed) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_coin);
        if (GameDirector.Current is { } director) director.ClearAllInGamePanels();
        else Close();
    }
}
