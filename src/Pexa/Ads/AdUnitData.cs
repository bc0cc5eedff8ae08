namespace Pexa;

/// <summary>The ids of the game's ad units, one for each format.</summary>
public sealed class AdUnitData
{
    public string interstitialId = "", rewardedVideoId = "", bannerId = "", aoaId = "";
}
