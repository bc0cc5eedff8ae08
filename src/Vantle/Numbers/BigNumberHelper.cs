namespace Vantle;

/// <summary>Short texts for large amounts: 12.3K, 1.23M.</summary>
public static class BigNumberHelper
{
    private static readonly string[] s_units = ["", "K", "M", "B", "T"];

    /// <summary>Shows so many leading digits; the rest is cut, not rounded.</summary>
    public static string ToKKKNumber(float pValue, int maxNum)
    {
        var size = Math.Abs((decimal)Math.Clamp(pValue, -1e15f, 1e15f));
        if (size < 1) return "0";
        if (size < 1000) return pValue.ToString("0.#");
        var unit = 0;
        for (; size >= 1000 && unit < s_units.Length - 1; unit++) size /= 1000;
        var decimals = Math.Max(0, maxNum - ((int)size).ToString().Length);
        var step = (decimal)Math.Pow(10, decimals);
        return $"{(pValue < 0 ? "-" : "")}{Math.Floor(size * step) / step:0.##########}{s_units[unit]}";
    }
}
