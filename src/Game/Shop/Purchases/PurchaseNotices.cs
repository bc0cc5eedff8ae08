using LiveOps.UI;

namespace Vantle.Service;

/// <summary>What a purchase shows and reports on its way. Nothing here throws, so nothing here can break a delivery.</summary>
internal static class PurchaseNotices
{
    public static void CrashLine(string line) => Guard.Run(() => RFirebaseCrashlytics.Log(line));

    public static void Toast(string text) => Guard.Run(() => MessagesManager.Instance.ShowToast(text));

    public static void Toast(Phrase phrase) => Toast(phrase.Get());

    public static void ShowLayer()
    {
        if (!MasterUIRoot.Instance.IsLoadingIAPShowing) MasterUIRoot.Instance.ShowLoadingIAP();
    }

    public static void HideLayer() => MasterUIRoot.Instance.HideLoadingIAP();

    /// <summary>Hides the layer after this many real seconds, unless another purchase needs it by then.</summary>
    public static void HideLayer(float delay)
    {
        if (MasterUIRoot.Instance.IsLoadingIAPShowing) HideLater().Forget(nameof(HideLayer));

        async Task HideLater()
        {
            await Frames.UnscaledSeconds(delay);
            if (!IAPManager.Instance.processing) HideLayer();
        }
    }
}
