namespace Runtime.UI;

public sealed partial class CoinBar
{
    private const float Field = 137.4f;

    private Multipliers[] m_multipliers = [];
    private Transform coinArrow = null!;

    public static CoinBar Build()
    {
        var bar = new CoinBar();
        bar.m_multipliers = [.. Enumerable.Range(-2, 5).Select(static i => new Multipliers
        {
            text = Ui.Text("", 58).Width(Field).At(i * Field, 0),
            range = new(i * Field - Field / 2, i * Field + Field / 2),
        })];
        var pointer = Ui.Picture("pointer", 70).Top(-36);
        bar.coinArrow = pointer.Rect;
        Ui.Box("Coin bar", 740, 116)
            .With([bar, Ui.Picture("bonus-bar", 740), .. bar.m_multipliers.Select(static m => (UiPart)m.text), pointer]);
        return bar;
    }
}
