namespace Pexa;

/// <summary>Whether the player has paid for a game without interstitials and banners.</summary>
public interface IRemoveAdsStatus
{
    bool IsRemoveAds { get; }
}

/// <summary>Asks the game whether ads were removed; false if it registered no answer.</summary>
public static class RemoveAdsStatus
{
    public static bool IsRemoveAds => ServiceLocator.Global.TryGet<IRemoveAdsStatus>(out var status) && status.IsRemoveAds;
}
