namespace Vantle;

/// <summary>Short texts for large amounts: 12.3K, 1.23M, 2.5AA.</summary>
public static class BigNumberHelper
{
    private static readonly string[] s_units = ["", "K", "M", "B", "T"];

    /// <summary>Shows so many leading digits; the rest is cut, not rounded.</summary>
    public static string ToKKKNumber(float pValue, int maxNum)
    {
        var size = MathF.Abs(pValue);
        if (size < 1) return "0";
        if (size < 1000 || !float.IsFinite(size)) return pValue.ToString("0.#");
        var digits = size.ToString("0.##########").Split('.')[0];
        var lead = (digits.Length - 1) % 3 + 1;
        var tail = digits[lead..Math.Clamp(maxNum, lead, digits.Length)].TrimEnd('0');
        return $"{(pValue < 0 ? "-" : "")}{digits[..lead]}{(tail.Length > 0 ? "." : "")}{tail}{UnitOf(digits.Length)}";
    }

    /// <summary>The unit of a value with so many digits: none, K, M, B, T, then AA to ZZ, AAA and so on.</summary>
    public static string UnitOf(int digits) =>
        digits < 16 ? s_units[Math.Max(0, digits - 1) / 3] : new((char)('A' + (digits - 16) / 3 % 26), (digits - 16) / 78 + 2);

    /// <summary>The power of ten of a unit in upper case; 0 for an unknown letter.</summary>
    public static int PowerOf(string unit) =>
        unit.Length < 2 ? Math.Max(0, s_units.IndexOf(unit)) * 3 : 3 * unit[0] + 78 * unit.Length - 336;
}
