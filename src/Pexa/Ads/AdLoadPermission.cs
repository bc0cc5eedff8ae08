namespace Pexa;

/// <summary>A game's say in when interstitials are loaded.</summary>
public interface IAdInterstitialLoadPermission
{
    bool CanLoad { get; }
}

/// <summary>A game's say in when rewarded videos are loaded.</summary>
public interface IAdRewardedLoadPermission
{
    bool CanLoad { get; }
}

/// <summary>For strategies that keep many units loading; the default one does not ask. Yes, where the game gives no answer.</summary>
public static class AdLoadPermission
{
    public static bool CanLoadInterstitial => !ServiceLocator.Global.TryGet<IAdInterstitialLoadPermission>(out var game) || game.CanLoad;
    public static bool CanLoadRewarded => !ServiceLocator.Global.TryGet<IAdRewardedLoadPermission>(out var game) || game.CanLoad;
}
