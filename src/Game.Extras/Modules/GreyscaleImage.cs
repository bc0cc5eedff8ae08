namespace Orlexia;

/// <summary>Turns the picture or figure on its object grey, and back.</summary>
public sealed class GreyscaleImage : Component
{
    /// <summary>The target is a figure instead of an image.</summary>
    public bool IsSkeletonGraphic;
    private Image? m_targetImage;
    private UiFigure? m_targetSkeletonGraphic;
    private Look? m_defaultMaterial;

    private Graphic Target => IsSkeletonGraphic ? m_targetSkeletonGraphic ??= Get<UiFigure>()! : m_targetImage ??= Get<Image>()!;

    public void GreyScale(bool on)
    {
        m_defaultMaterial ??= GetMaterial();
        SetMaterial(on ? Look.Grayscale : m_defaultMaterial.Value);
    }

    public Look GetMaterial() => Target.Look;
    public void SetMaterial(Look material) => Target.Look = material;
}
