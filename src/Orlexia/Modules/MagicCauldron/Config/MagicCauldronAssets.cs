/*
 * Builds the module's popup templates for the base class and picks pot pictures by colour count.
 * The three lookups share Nearest, each with its own table from Pots.
 */
namespace Orlexia.MagicCauldron;

/// <summary>The module's popup templates, and its pot pictures by number of colours. A missing number takes the nearest one.</summary>
public sealed class MagicCauldronAssets() : OrlexAssets(
    MagicCauldronPopup.Build(),
    MagicCauldronPopupStart.Build(),
    MagicCauldronPopupInfo.Build(),
    MagicCauldronPopupStage.Build(),
    MagicCauldronPopupLastChance.Build(),
    MagicCauldronPopupEnd.Build())
{
    public const string CONFIG_NAME = "MagicCauldron";

    private readonly SerializableDictionary<int, Sprite> potSprites = Pots("");
    private readonly SerializableDictionary<int, Sprite> potIconSprites = Pots("");
    private readonly SerializableDictionary<int, Sprite> potMask = Pots("-mask");

    public Sprite? GetPotSprite(int pColorCount) => Nearest(potSprites, pColorCount);
    public Sprite? GetPotMaskSprite(int pColorCount) => Nearest(potMask, pColorCount);
    public Sprite? GetPotIconSprite(int pColorCount) => Nearest(potIconSprites, pColorCount);

    /// <summary>
    /// The ending is added to the art name, so "-mask" gives "pot-cauldron-3-mask".
    /// </summary>
    private static SerializableDictionary<int, Sprite> Pots(string ending) => new()
    {
        [3] = Art.Get("pot-cauldron-3" + ending),
        [5] = Art.Get("pot-cauldron-5" + ending),
        [7] = Art.Get("pot-cauldron-7" + ending),
    };

    /// <summary>
    /// For 9 colours the picture for 7 is nearest. 4 is equally far from 3 and 5, and MinBy keeps
    /// the first it meets. The empty case is checked beforehand because MinBy would throw on it.
    /// </summary>
    private static Sprite? Nearest(Dictionary<int, Sprite> pictures, int colors) =>
        pictures.Count == 0 ? null : pictures.MinBy(entry => Math.Abs(entry.Key - colors)).Value;
}
