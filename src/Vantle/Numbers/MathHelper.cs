namespace Vantle;

/// <summary>Rounding.</summary>
public static class MathHelper
{
    /// <summary>Rounds to so many decimals, ties to even.</summary>
    public static float Round(float pValue, int pDecimal)
    {
        var power = MathF.Pow(10, pDecimal);
        return MathF.Round(pValue * power) / power;
    }
}
