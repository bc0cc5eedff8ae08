using Runtime.Definition;
using Runtime.Gameplay;

namespace Runtime;

public sealed partial class BoxComboText
{
    private const int Order = 200;

    /// <summary>A star for the first box, then ever larger bursts with the combo's number.</summary>
    public static BoxComboText Template()
    {
        var steps = Enumerable.Range(1, 6).Select(Step).ToArray();
        var text = new BoxComboText { ComboTexts = [.. steps.Select(static s => s.Get<SpriteRenderer>()!)] };
        _ = new SceneObject("Combo text") { text, steps };
        return text;
    }

    private static SceneObject Step(int combo)
    {
        const string layer = Constant.SORTING_LAYER_UI;
        if (combo == 1) return new("Star") { ArtScale.Stall.Draw("star-particle", Order, layer, width: 120) };
        return new("Combo " + combo)
        {
            ArtScale.Stall.Draw("combo-" + combo, Order, layer, width: 170 + 14 * combo),
            new SceneObject("Number")
            {
                new WorldText { Text = "×" + combo, Style = TextStyle.Reward, FontSize = 130 + 6 * combo, SortingLayer = layer, SortingOrder = Order + 1 },
            },
        };
    }
}
