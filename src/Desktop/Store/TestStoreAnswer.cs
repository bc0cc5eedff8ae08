namespace Desktop.Store;

/// <summary>How the test store answers a purchase.</summary>
public enum TestStoreAnswer
{
    /// <summary>It shows its card, and the player decides.</summary>
    Ask,
    /// <summary>It accepts without asking.</summary>
    Pay,
    Cancel,
    Fail,
    /// <summary>The payment arrives half a minute later, or at the next start.</summary>
    Defer,
    /// <summary>It never answers.</summary>
    Silent,
}
