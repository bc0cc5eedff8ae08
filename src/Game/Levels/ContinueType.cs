namespace Runtime.UI;

/// <summary>What a player gets who goes on after a lost level.</summary>
public enum ContinueType
{
    /// <summary>One more box. What it leaves in the tray goes into the cart, but for two foods, or as many as remote values say.</summary>
    AddBoxAndClear3,
    /// <summary>One more box.</summary>
    AddBox,
    /// <summary>The cart takes all food from the tray. It is given once no box can be added.</summary>
    ClearTrays,
    /// <summary>One more box, if there is room for it, and the cart for what it leaves in the tray. The game never gives it.</summary>
    AddBoxAndClearTrays,
}

/// <summary>How a continue was paid.</summary>
public enum ContinueSource { coin, ads, iap, free, autoplay }
