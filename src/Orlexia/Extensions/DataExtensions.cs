namespace Orlexia.Shared;

/// <summary>Sets of 32 flags in one number. Indices and lengths count modulo 32.</summary>
public static class DataExtensions
{
    public static int FlipBit(this int bitmap, int index) => bitmap ^ (1 << index);
    public static int SetBit(this int bitmap, int index, bool value) => value ? bitmap | (1 << index) : bitmap & ~(1 << index);
    public static bool GetBit(this int bitmap, int index) => (bitmap & (1 << index)) != 0;

    /// <summary>True when the lowest <paramref name="length"/> bits are all set.</summary>
    public static bool IsAllBitOne(this int bitmap, int length)
    {
        var mask = (1 << length) - 1;
        return (bitmap & mask) == mask;
    }
}
