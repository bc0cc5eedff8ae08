namespace Orlexia.Shared;

/// <summary>Tells the modules' layouts about the host's advertisements.</summary>
public interface IAdsService
{
    /// <summary>Pixels that a banner covers at the bottom of the screen.</summary>
    float GetBannerHeight();
}
