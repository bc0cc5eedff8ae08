namespace Pexa;

/// <summary>Lets the game decide when interstitials are loaded.</summary>
public interface IAdInterstitialLoadPermission
{
    bool CanLoad { get; }
}

/// <summary>Lets the game decide when rewarded videos are loaded.</summary>
public interface IAdRewardedLoadPermission
{
    bool CanLoad { get; }
}

/// <summary>Asks the game whether ads may be loaded; yes if it registered no answer. The default strategy does not ask.</summary>
public static class AdLoadPermission
{
    public static bool CanLoadInterstitial => !ServiceLocator.Global.TryGet<IAdInterstitialLoadPermission>(out var game) || game.CanLoad;
    public static bool CanLoadRewarded => !ServiceLocator.Global.TryGet<IAdRewardedLoadPermission>(out var game) || game.CanLoad;
}
