/*
 * Turns the globally registered ad service into buttons, state rows and an object row. Each array
 * looks for the service when it is read: without one, the page has a single "Not Exist" row and
 * nothing else. The state rows hold getters, so they ask the service anew at every refresh.
 */
namespace Pexa;

/// <summary>The page that shows ads through the service that the game uses. It grants no reward.</summary>
public sealed class AdServiceDebugger : IDebuggerCategory
{
    private const string Placement = "test", MissPosition = "debugger";

    private static bool Exist => IGlobalService<IAdService>.Exist;
    private static IAdService AdService => IGlobalService<IAdService>.Global!;

    public string Name => "AdService";

    /// <summary>
    /// The two NotReady buttons raise the failure event through AdStatic and do not call the
    /// service at all.
    /// </summary>
    public DebuggerButton[] Buttons => !Exist ? [] :
    [
        new("Show Interstitial", static () => AdService.ShowInterstitial(Placement, null)),
        new("Raise Interstitial NotReady", static () => AdStatic.RaiseAdShowFailNotReady(MissPosition, EAdFormat.Interstitial)),
        new("Show Rewarded Video", static () => AdService.ShowRewardedVideo(Placement, null)),
        new("Raise Rewarded Video NotReady", static () => AdStatic.RaiseAdShowFailNotReady(MissPosition, EAdFormat.RewardedVideo)),
        new("Show Banner", static () => AdService.ShowBanner()),
        new("Hide Banner", static () => AdService.HideBanner()),
        new("Destroy Banner", static () => AdService.DestroyBanner()),
    ];

    public DebuggerField[] Fields => !Exist ? [new(Name, "Not Exist")] :
    [
        Flag("Is Interstitial Ready", static service => service.IsInterstitialReady),
        Flag("Is Rewarded Video Ready", static service => service.IsRewardedVideoReady),
        Flag("Is Banner Showing", static service => service.IsBannerShowing),
    ];

    public DebuggerObjectField[] ObjectFields => Exist ? [new(Name, AdService)] : [];

    /// <summary>
    /// The test sits inside the getter, so a service that goes away after the page was drawn turns
    /// the row into "N/A".
    /// </summary>
    private static DebuggerField Flag(string name, Func<IAdService, bool> read) => new(name, () => Exist ? $"{read(AdService)}" : "N/A");
}
