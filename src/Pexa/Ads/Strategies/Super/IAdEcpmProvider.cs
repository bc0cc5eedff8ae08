namespace Pexa.Advertisement.Max;

/// <summary>What a thousand impressions of an ad unit are expected to earn.</summary>
public interface IAdEcpmProvider
{
    /// <summary>0 for an unknown unit.</summary>
    double GetEcpm(string adUnitId);
}
