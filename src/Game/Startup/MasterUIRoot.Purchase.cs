/*
 * Creates the purchase cover at the first request and keeps it for later ones; before that, hiding
 * it does nothing.
 */
using Runtime.UI;

namespace LiveOps.UI;

public sealed partial class MasterUIRoot
{
    private LoadingIapLayer? loadingIapLayer;

    public bool IsLoadingIAPShowing => loadingIapLayer is { Owner.ActiveSelf: true };

    /// <summary>Keeps taps away while the store answers.</summary>
    public void ShowLoadingIAP() => (loadingIapLayer ??= Owner.Add(LoadingIapLayer.Build())).Show();
    public void HideLoadingIAP() => loadingIapLayer?.Hide();
}
