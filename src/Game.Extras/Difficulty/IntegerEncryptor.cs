namespace Runtime.Encryption;

/// <summary>Obfuscates the numbers of a curve. It protects no secret, and stored files rely on its two constants.</summary>
public static class IntegerEncryptor
{
    private const int KeyMultiplier = 48271, Offset = 7919;

    public static int Encode(int value, int secretKeyMultiplier)
    {
        var mask = KeyMultiplier * secretKeyMultiplier;
        return (mask + value - Offset) ^ mask;
    }

    public static int Decode(int encodedValue, int secretKeyMultiplier)
    {
        var mask = KeyMultiplier * secretKeyMultiplier;
        return Offset - mask + (encodedValue ^ mask);
    }
}
