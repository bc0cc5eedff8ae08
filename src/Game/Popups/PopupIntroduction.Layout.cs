namespace LiveOps.UI;

public partial class PopupIntroduction
{
    private const float RowWidth = 920, RowsHeight = 1290, TallestRow = 430, ArrowRoom = 70;

    private readonly Image m_ground = Theme.Shade(0);

    /// <summary>A template with two to four rules. Register it under a key of your own, or keep it in a field of your panel.</summary>
    /// <example><code>
    /// PopupIntroduction.Build(Theme.Sign("race-sign").Localize(title),
    ///     (Ui.Picture("feature-race", 240), PopupIntroduction.Line().Localize(LocalizationCommon.Race_Intro_1)), …)
    /// </code></example>
    /// <param name="title">A <see cref="Theme.Sign"/> or a <see cref="Theme.Ribbon"/>.</param>
    /// <param name="rules">A picture of up to 260, or a box with several, and a <see cref="Line"/>.</param>
    public static PopupIntroduction Build(IPlaced title, params ReadOnlySpan<(IPlaced Picture, Label Text)> rules)
    {
        var step = MathF.Min(TallestRow, RowsHeight / rules.Length);
        List<SceneObject> parts = [];
        for (var i = 0; i < rules.Length; i++)
        {
            var y = step * ((rules.Length - 1) / 2f - i) - 10;
            if (i > 0) parts.Add(Ui.Picture("link-arrow", 84).Angle(-90).At(0, y + step / 2 + 2).Owner);
            parts.Add(Theme.RuleCard(i, step - ArrowRoom, rules[i].Picture, rules[i].Text).At(0, y));
        }
        parts.Add(Ui.Text("", 48).Width(RowWidth).At(0, -790).Localize(LocalizationCommon.Tap_to_continue).Owner);

        var popup = new PopupIntroduction { m_introductions = [.. parts], btnBack = Theme.TapAnywhere() };
        Ui.Box(nameof(PopupIntroduction)).With([
            popup,
            popup.btnBack,
            popup.m_ground,
            title.Rect.Owner.At(0, 760).With([new FadeIn()]),
            .. parts.Select(static part => (UiPart)part),
        ]);
        return popup;
    }

    /// <summary>The label for the text of one rule.</summary>
    public static Label Line() => Ui.Text("", 48, TextStyle.Body);
}
