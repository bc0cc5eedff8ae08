/*
 * Loads the module's assets, builds a popup from them and gives it to the popup container, and
 * fetches the pot's pictures in the same way. Everything passes through LoadAssets, so a caller
 * needs no loading step of its own.
 */
namespace Orlexia.MagicCauldron;

// Each operation gives null, or shows nothing, when the module's assets cannot be loaded.
public sealed partial class MagicCauldronService
{
    public Task ShowPopupMagicCauldron(bool queue) => SetPopup<MagicCauldronPopup>(queue);
    public Task ShowPopupMagicCauldronStart(bool queue) => SetPopup<MagicCauldronPopupStart>(queue);
    public Task ShowPopupMagicCauldronInfo() => SetPopup<MagicCauldronPopupInfo>();
    public Task ShowPopupMagicCauldronStage() => SetPopup<MagicCauldronPopupStage>();
    public Task ShowPopupMagicCauldronEnd() => SetPopup<MagicCauldronPopupEnd>();
    public Task<MagicCauldronPopupLastChance?> ShowPopupMagicCauldronLastChance() => SetPopup<MagicCauldronPopupLastChance>();

    /// <summary>
    /// MaxColor is read after the load has finished, so the picture fits the stage that is current
    /// then, not the one at the call.
    /// </summary>
    public async Task<Sprite?> GetPotSprite() => (await LoadAssets())?.GetPotSprite(MaxColor);
    public async Task<Sprite?> GetPotMask() => (await LoadAssets())?.GetPotMaskSprite(MaxColor);
    public Task<Sprite?> GetPotHomeIcon() => GetPotSprite();

    private async Task<MagicCauldronAssets?> LoadAssets() => await EnsureAssetCollectionLoaded() ? _AssetCollection.asset : null;

    private async Task<T?> SetPopup<T>(bool queue = false) where T : Popup
    {
        // The container is looked up only once a popup exists, so a failed load ends here without
        // needing one.
        if (await LoadAssets() is not { } assets || assets.InstantiatePopup<T>() is not { } popup) return null;
        var container = IRequiredService<IPopupContainer>.Service;
        return await (queue ? container.AddPanelToQueue(popup) : container.SetPopup(popup));
    }
}
