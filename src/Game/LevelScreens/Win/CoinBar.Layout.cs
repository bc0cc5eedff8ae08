namespace Runtime.UI;

public sealed partial class CoinBar
{
    private const float Field = 137.4f;
    /// <summary>The fields stand so much above the middle, because the coins hang below them.</summary>
    private const float Lift = 21;

    private Multipliers[] m_multipliers = [];
    private Transform coinArrow = null!;
    /// <summary>The coins that the present multiplier gives, below the pointer.</summary>
    private Label txtCoinReward = null!;
    /// <summary>The same on the button that claims them.</summary>
    private Label txtCoinMultiplier = null!;

    /// <param name="onButton">The label of the button that claims what the bar shows.</param>
    public static CoinBar Build(Label onButton)
    {
        var bar = new CoinBar { txtCoinMultiplier = onButton };
        bar.m_multipliers = [.. Enumerable.Range(-2, 5).Select(static i => new Multipliers
        {
            text = Ui.Text("", 58).Width(Field).At(i * Field, Lift),
            range = new(i * Field - Field / 2, i * Field + Field / 2),
        })];
        var pointer = Ui.Picture("pointer", 70).Top(-36);
        bar.coinArrow = pointer.Rect;
        var coins = Theme.Tag("", width: 150, height: 54).At(0, -130);
        coins.label.FontSize = 42;
        bar.txtCoinReward = coins.label;
        pointer.Owner.With([coins]);
        Ui.Box("Coin bar", 740, 116 + 2 * Lift)
            .With([bar, Ui.Picture("bonus-bar", 740).At(0, Lift), .. bar.m_multipliers.Select(static m => (UiPart)m.text), pointer]);
        return bar;
    }
}
