namespace Orlexia.MagicCauldron;

/// <summary>A view of the pot.</summary>
public interface IPotAppearance
{
    /// <summary>Shows the pot for this number of colours, as soon as its pictures are loaded.</summary>
    void UpdatePotSkin(int skinId);
    Task PlayBouncyTween();
}
