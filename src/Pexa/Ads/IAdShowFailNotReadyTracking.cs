namespace Pexa;

/// <summary>For games that report by themselves when an ad was wanted and none was ready.</summary>
public interface IAdShowFailNotReadyTracking
{
    void Track(string position, EAdFormat adFormat);
}
