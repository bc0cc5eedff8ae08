namespace Pexa.Adjust;

/// <summary>The constants of the attribution wrapper.</summary>
public static class AdjustConst
{
    public const string DEBUG_TAG = "Adjust";
}
