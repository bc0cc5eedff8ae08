namespace Quendle;

public static class Math
{
    /// <summary>Takes crossed bounds, unlike the runtime's: below min gives min, all else above max gives max.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
}
