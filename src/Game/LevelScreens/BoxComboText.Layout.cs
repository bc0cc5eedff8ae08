using Runtime.Definition;
using Runtime.Gameplay;

namespace Runtime;

public sealed partial class BoxComboText
{
    private const int Order = 200;

    public static BoxComboText Template()
    {
        // The first box of a combo gets a small spark, the next ones ever larger bursts.
        string[] pictures = ["spark", "combo-2", "combo-3", "combo-4", "combo-5", "combo-6"];
        var texts = pictures.Select(p => ArtScale.Stall.Draw(p, Order, Constant.SORTING_LAYER_UI)).ToArray();
        var text = new BoxComboText { ComboTexts = texts };
        _ = new SceneObject("Combo text") { text, texts.Select(t => new SceneObject(t.Sprite!.Name) { t }) };
        return text;
    }
}
