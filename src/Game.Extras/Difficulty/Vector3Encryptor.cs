namespace Runtime.Encryption;

/// <summary>Obfuscates a position. It comes back as exactly as floats allow.</summary>
public static class Vector3Encryptor
{
    private const float Divisor = 11.3f;
    private static readonly Vector3 s_factors = new(3.7f, 17.9f, 29.1f);

    public static Vector3 Encode(Vector3 vector) => vector * s_factors / Divisor;
    public static Vector3 Decode(Vector3 vector) => vector * Divisor / s_factors;
}
