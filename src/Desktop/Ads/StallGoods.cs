using Engine;
using LiveOps;

namespace Desktop.Ads;

/// <summary>A product that a test ad advertises.</summary>
/// <param name="Art">Its pictures: the ground under this name, what stands before the light, and the thing itself.</param>
/// <param name="Name">The headline.</param>
/// <param name="Praise">One line about it.</param>
/// <param name="Wish">What the button says.</param>
/// <param name="Beside">Fills wide windows beside the picture.</param>
internal sealed record StallGoods(string Art, Phrase Name, Phrase Praise, Phrase Wish, Color Beside)
{
    /// <summary>Hangs from above instead of standing on the counter.</summary>
    public bool Hangs { get; init; }
    public TextStyle PraiseStyle { get; init; } = TextStyle.Body;

    public static readonly StallGoods[] All =
    [
        new("ad-tea", TestAdTexts.TeaName, TestAdTexts.TeaPraise, TestAdTexts.TeaWish, "#14748A"),
        new("ad-lantern", TestAdTexts.LanternName, TestAdTexts.LanternPraise, TestAdTexts.LanternWish, "#1B1450")
        {
            Hangs = true,
            PraiseStyle = TextStyle.Label,
        },
        new("ad-sauce", TestAdTexts.SauceName, TestAdTexts.SaucePraise, TestAdTexts.SauceWish, "#74143A"),
    ];
}
