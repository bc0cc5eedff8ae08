/*
 * Builds the object that PlayCombo animates: a root with the component, and under it a parent that
 * holds six pictures and the number. The parent is what pops and rises, while the root is what
 * gets switched off at the end.
 */
using Runtime.Gameplay;

namespace Runtime;

public sealed partial class BoxComboText
{
    private const string Layer = Constant.SORTING_LAYER_UI;
    /// <summary>
    /// The number is drawn one above this, so that it stays readable over its picture.
    /// </summary>
    private const int Order = 200;

    /// <summary>A star for the first box, then ever larger bursts.</summary>
    public static BoxComboText Template()
    {
        // Index 0 is combo 1, as PlayCombo expects; widths run from 184 for the first to 254 for
        // the sixth. A seventh box wraps round to the first picture, since (7 - 1) % 6 is 0, while
        // the number still says ×7. The array matters: a lazy query would draw new pictures at
        // each pass, and those in ComboTexts would not be those in the scene.
        var steps = Enumerable.Range(1, 6)
            .Select(static combo => ArtScale.Stall.Draw("combo-" + combo, Order, Layer, width: 170 + 14 * combo)).ToArray();
        var number = new WorldText { Style = TextStyle.Reward, FontSize = 150, SortingLayer = Layer, SortingOrder = Order + 1 };
        // Each picture has an object of its own because PlayCombo shows one step by switching the
        // owners of the others off.
        var parent = new SceneObject("Praise")
        {
            steps.Select(static step => new SceneObject("Step") { step }),
            new SceneObject("Number") { number },
        };
        var text = new BoxComboText { ComboTexts = steps, Number = number, TextParent = parent.Transform };
        // The new object is not kept in a variable, as the returned component reaches it through
        // Owner. PlayCombo needs that owner, which it deactivates when the praise has faded.
        _ = new SceneObject("Combo text") { text, parent };
        return text;
    }
}
