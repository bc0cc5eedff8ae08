namespace Vantle;

/// <summary>Turns a plain number into a big one.</summary>
public static class BigNumberAlphaExtension
{
    public static BigNumberF ToBigNumber(this float pNumber) => new(pNumber);
}
