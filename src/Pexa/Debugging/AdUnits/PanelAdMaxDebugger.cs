namespace Pexa.Advertisement.Max;

/// <summary>Lists the ad units that the running strategy has when the panel opens, and shows an ad of either format.</summary>
public sealed class PanelAdMaxDebugger : Component
{
    private const int Order = 995;
    private const string Placement = "visualier";
    /// <summary>The rows are made for the small overlay; this panel has room for larger ones.</summary>
    private const float RowScale = 1.35f;

    private AdUnitVisualizer adUnitVisualizerTemplate = null!;
    private SceneObject interstitialContainer = null!, rewardedContainer = null!;
    private Button btnClose = null!, btnShowInterstitial = null!, btnShowRewarded = null!;

    private static IDebuggerInterstitialProvider? InterstitialProvider => IGlobalService<IDebuggerInterstitialProvider>.Global;
    private static IDebuggerRewardProvider? RewardProvider => IGlobalService<IDebuggerRewardProvider>.Global;
    private static IAdService? AdService => IGlobalService<IAdService>.Global;

    /// <summary>Every call opens another panel.</summary>
    public static void Show() => Assets.Load<SceneObject>(nameof(PanelAdMaxDebugger))?.Copy();

    protected override void OnStart()
    {
        btnClose.Clicked += () => Owner.Destroy();
        btnShowInterstitial.Clicked += static () => AdService?.ShowInterstitial(Placement, static () => Log.Info("Interstitial closed"));
        btnShowRewarded.Clicked += static () => AdService?.ShowRewardedVideo(Placement, static () => Log.Info("Rewarded"));
        foreach (var unit in InterstitialProvider?.Ids ?? []) adUnitVisualizerTemplate.Copy(interstitialContainer).SetAdUnit(unit);
        foreach (var unit in RewardProvider?.Ids ?? []) adUnitVisualizerTemplate.Copy(rewardedContainer).SetAdUnit(unit);
    }

    internal static SceneObject Build()
    {
        var panel = new PanelAdMaxDebugger
        {
            adUnitVisualizerTemplate = Ui.Box(new AdUnitVisualizer(), 1, 1),
            interstitialContainer = DebugUi.List("Interstitials", 6),
            rewardedContainer = DebugUi.List("Videos", 6),
            btnShowInterstitial = DebugUi.Button("ShowInterstitial", "SHOW INTERSTITIAL", DebugUi.Green, 1, 64, 26),
            btnShowRewarded = DebugUi.Button("ShowRewarded", "SHOW REWARDED", DebugUi.Green, 1, 64, 26),
        };
        var list = DebugUi.List("Content", 16)
            .With(panel.btnShowInterstitial, panel.interstitialContainer, panel.btnShowRewarded, panel.rewardedContainer);
        var page = DebugUi.Page("Page", DebugUi.Text("Title", "AD UNITS", 52, bold: true), list, out panel.btnClose);
        list.Rect.AnchorMin = new(0, 1);
        list.Rect.AnchorMax = new(1 / RowScale, 1);
        list.Pivot(0, 1).Scale(RowScale);
        list.Rect.AnchoredPosition = default;
        return Ui.Screen(nameof(PanelAdMaxDebugger), Order).With(panel, page);
    }
}
