namespace LiveOps;

/// <summary>The texts of the shop and of purchases.</summary>
public static class ShopTexts
{
    public static readonly Phrase StoreNotReady = new(nameof(ShopTexts));
    public static readonly Phrase PurchaseUnanswered = new(nameof(ShopTexts));
    /// <summary>{0} of {1} can still be bought.</summary>
    public static readonly Phrase Stock = new(nameof(ShopTexts));
    /// <summary>{0} percent more, on a sticker.</summary>
    public static readonly Phrase Bonus = new(nameof(ShopTexts));
    public static readonly Phrase FreeGift = new(nameof(ShopTexts));
    public static readonly Phrase FewerOffers = new(nameof(ShopTexts));
    /// <summary>On the home button of an offer that has no end.</summary>
    public static readonly Phrase Offer = new(nameof(ShopTexts));
}
