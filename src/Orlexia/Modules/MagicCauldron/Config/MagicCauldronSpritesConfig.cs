namespace Orlexia.MagicCauldron;

/// <summary>The pot's skin for stages of so many colours.</summary>
public sealed class MagicCauldronSpritesConfig
{
    public int color;
    public string potSkinName = "";
}
