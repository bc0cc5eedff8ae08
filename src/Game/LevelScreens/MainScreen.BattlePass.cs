using LiveOps.UI;

namespace Runtime.UI;

// Selling the battle pass during a level.
public sealed partial class MainScreen
{
    private readonly AssetBundleRef<BattlePassAssets> m_battlePassAssetsAB = new(nameof(BattlePassAssets));

    public static BattlePassModel BattlePassModel => SaveDataCollection.Instance.battlePass;

    /// <summary>Null before its first showing.</summary>
    public PopupBattlePassSale? PopupBattlePassSale { get; private set; }
    /// <inheritdoc cref="PopupBattlePassSale"/>
    public PopupBattlePassActivate? PopupBattlePassActivate { get; private set; }

    private CancellationToken m_battlePassCancellationToken => Owner.DestroyToken;

    public Task<BattlePassAssets?> LoadBattlePassAssets() => BattlePassAssets.Load(m_battlePassAssetsAB, m_battlePassCancellationToken);

    /// <summary>Null when the screens cannot be loaded or the scene ends meanwhile.</summary>
    public async Task<PopupBattlePassSale?> ShowPopupBattlePassSale(bool addToQueue, Action? pOnPurchased)
    {
        if (await LoadBattlePassAssets() is not { } assets) return null;
        var popup = PopupBattlePassSale ??= CreatePanel(assets.popupBattlePassSale);
        if (addToQueue) AddPanelToQueue(popup);
        else PushPanelToTop(popup);
        popup.onPurchased = rewards =>
        {
            pOnPurchased?.Invoke();
            ShowPopupBattlePassActive(rewards).Forget(ToString());
        };
        return popup;
    }

    /// <summary>Presents what came with the purchase. Of the popups below only locked ones stay: they are the only way on.</summary>
    public async Task ShowPopupBattlePassActive(RewardConfig[] rewards)
    {
        if (await LoadBattlePassAssets() is not { } assets) return;
        PopAllPanels();
        var popup = PopupBattlePassActivate ??= CreatePanel(assets.popupBattlePassActivate);
        PushPanelToTop(popup);
        popup.Init(rewards);
    }
}
