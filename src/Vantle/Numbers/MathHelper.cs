namespace Vantle;

/// <summary>Rounding, whole numbers, angles, geometry and grids.</summary>
public static partial class MathHelper
{
    /// <summary>Rounds to so many decimals, ties to even.</summary>
    public static float Round(float pValue, int pDecimal)
    {
        var power = MathF.Pow(10, pDecimal);
        return MathF.Round(pValue * power) / power;
    }

    public static Vector2 Round(Vector2 pValue, int pDecimal) => new(Round(pValue.X, pDecimal), Round(pValue.Y, pDecimal));
    public static Vector3 Round(Vector3 pValue, int pDecimal) => Round(pValue.XY(), pDecimal).WithZ(Round(pValue.Z, pDecimal));

    public static int RepeatIndex(int val, int max) => max < 1 ? 0 : (val % max + max) % max;
    public static int ClampIndex(int val, int max) => val < 0 ? 0 : Math.Min(val, max - 1);
    public static float Lerp(float from, float to, float factor) => to * factor + (1 - factor) * from;
    public static int Sum(params int[] pNumbers) => pNumbers.Aggregate(0, static (sum, number) => sum + number);
    public static int GCD(int a, int b) => b > 0 ? GCD(b, a % b) : a;
    public static int GCD(List<int>? arr) => arr is null or [] ? 0 : arr.Aggregate(GCD);
    public static int Factorial(int pVal) =>
        pVal < 0 ? 0 : Enumerable.Range(1, pVal).Aggregate(1, static (product, next) => product * next);

    public static int HexToDecimal(char ch) => char.IsAsciiHexDigit(ch) ? Convert.ToInt32(ch.ToString(), 16) : -1;
    public static char DecimalToHexChar(int num) => num is >= 0 and < 16 ? "0123456789ABCDEF"[num] : '?';
    public static string DecimalToHex8(int num) => (num & 0xFF).ToString("X2");
    public static string DecimalToHex24(int num) => (num & 0xFFFFFF).ToString("X6");
    public static string DecimalToHex32(int num) => num.ToString("X8");
    public static string IntToBinary(int val, int bits) => val.ToString("B" + Math.Max(1, bits));

    /// <summary>The value at a level, if it grows by so many percent from each level to the next.</summary>
    public static float CalcCompoundingValue(float pBase, float pGrow, int pLevel) =>
        pLevel < 2 ? pBase : pBase * MathF.Pow(1 + pGrow / 100, pLevel - 1);

    /// <summary>The first level's value, such that all levels add up to the total less a surplus in percent.</summary>
    public static float CalcBaseValue(int pMaxLevel, float pTotalValue, float pValueGrow, float pSurplus) =>
        pTotalValue * (1 - pSurplus / 100) / Enumerable.Range(1, Math.Max(1, pMaxLevel)).Sum(i => CalcCompoundingValue(1, pValueGrow, i));

    /// <summary>A random index, as likely as its weight; the last one if all weights are 0.</summary>
    public static int GetRandomIndexFromChances(IReadOnlyList<int> chances) => IndexOfDraw(chances, Dice.Range(0, chances.Sum()));
    public static int GetRandomIndexFromChances(IReadOnlyList<float> chances) => IndexOfDraw(chances, Dice.Range(0, chances.Sum()));

    private static int IndexOfDraw<T>(IReadOnlyList<T> chances, T draw) where T : INumber<T>
    {
        for (var i = 0; i < chances.Count; i++)
            if ((draw -= chances[i]) < T.Zero) return i;
        return chances.Count - 1;
    }
}
