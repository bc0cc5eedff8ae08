namespace Pexa.Advertisement.Max;

/// <summary>What the overlay shows of one strategy.</summary>
public interface ICanvasDebuggerMode
{
    /// <summary>Called once, with the containers of the two columns.</summary>
    void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent);

    /// <summary>Called every frame.</summary>
    void Refresh(Label interstitialHeader, Label rewardedHeader);
}
