using Engine;

namespace Desktop.Ads;

/// <summary>A product that a test ad advertises.</summary>
/// <param name="Art">Its pictures: the ground under this name, what stands before the light, and the thing itself.</param>
/// <param name="Name">The headline.</param>
/// <param name="Praise">One line about it.</param>
/// <param name="Wish">What the button says.</param>
/// <param name="Beside">Fills wide windows beside the picture.</param>
internal sealed record StallGoods(string Art, string Name, string Praise, string Wish, Color Beside)
{
    /// <summary>Hangs from above instead of standing on the counter.</summary>
    public bool Hangs { get; init; }
    public TextStyle PraiseStyle { get; init; } = TextStyle.Body;

    public static readonly StallGoods[] All =
    [
        new("ad-tea", "COOL PAW TEA", "Sip slowly. The pearls are fast.", "POUR ME ONE", "#14748A"),
        new("ad-lantern", "MOONGLOW LANTERNS", "For guests who never want to go home.", "LIGHT ONE", "#1B1450")
        {
            Hangs = true,
            PraiseStyle = TextStyle.Label,
        },
        new("ad-sauce", "DRAGON'S HICCUP", "One drop for you. Two for brave friends.", "I DARE", "#74143A"),
    ];
}
