using Pexa;

namespace Runtime.Gameplay.Manager;

/// <summary>The advertisement at the foot of the game scene. New players are spared it for a few levels.</summary>
public sealed partial class GameDirector
{
    private const int BannerLevel = 3;

    public static bool IsInGameBannerEligible
    {
        get
        {
            var data = DataManager.Instance;
            var level = data.OwnSegment?.banner_level ?? BannerLevel;
            return !Player.noAds && data.RemoteConfig.HasBanner(BannerPlacement.InGame) && Player.level >= level;
        }
    }

    /// <summary>Shows or hides the banner as the player's level says.</summary>
    public static void CheckInitBanner() => ShowBanner(IsInGameBannerEligible);

    private static void ShowBanner(bool shows)
    {
        if (!ServiceLocator.Global.TryGet<IAdService>(out var ads)) return;
        if (!shows) ads.HideBanner(); // also one that is still on its way
        else if (!ads.IsBannerShowing) ads.ShowBanner();
    }
}
