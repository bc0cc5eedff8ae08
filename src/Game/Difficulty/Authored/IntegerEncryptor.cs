namespace Runtime.Encryption;

/// <summary>Keeps the numbers of a curve from being read at a glance. It hides no secret; files rely on the two constants.</summary>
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
