namespace LiveOps.UI;

/// <summary>The templates of the battle pass's screens. Both scenes load this on demand; a template is built at its first use.</summary>
public sealed class BattlePassAssets
{
    public PanelBattlePass panelBattlePass => Template<PanelBattlePass>();
    public PopupBattlePassStart popupBattlePassStart => Template<PopupBattlePassStart>();
    public PopupBattlePassEnd popupBattlePassEnd => Template<PopupBattlePassEnd>();
    public PopupBattlePassSale popupBattlePassSale => Template<PopupBattlePassSale>();
    public PopupBattlePassActivate popupBattlePassActivate => Template<PopupBattlePassActivate>();

    /// <summary>Null when the wait is cancelled, or when the load fails, which is logged.</summary>
    public static async Task<BattlePassAssets?> Load(AssetBundleRef<BattlePassAssets> reference, CancellationToken token)
    {
        try
        {
            return reference.asset ?? await reference.LoadAsync(null, token);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) Log.Warning($"[BattlePass] Failed to load the screens: {error.Message}");
            return null;
        }
    }

    private static T Template<T>() where T : PanelController => Assets.Load<T>(typeof(T).Name)!;
}
