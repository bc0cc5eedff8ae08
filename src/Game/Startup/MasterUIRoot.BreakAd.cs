namespace LiveOps.UI;

public sealed partial class MasterUIRoot
{
    private SceneObject? breakAdLayer;

    /// <summary>Says that an advertisement comes, so that nobody taps into it by mistake.</summary>
    public void ShowBreakAd()
    {
        breakAdLayer ??= Owner.Add(Ui.Box("AdBreak").With([
            Theme.Shade(),
            Theme.Rays(1100),
            Ui.Box("Sign", 300, 300).With([new PopIn(), Ui.Picture("icon-video", 300)]),
        ]).Off());
        breakAdLayer.SetActive(true);
    }

    public void HideBreakAd() => breakAdLayer?.SetActive(false);
}
