using System.Text;

namespace Vantle;

/// <summary>Obfuscates stored texts. Its key ships with the game, so it protects no secret.</summary>
/// <param name="encryptKey">Without one, texts are only written as Base64.</param>
public sealed class Encryption(byte[]? encryptKey) : IEncryption
{
    private static readonly PerRun<Encryption> m_Singleton = new(() => new());
    private readonly byte[] m_EncryptKey = encryptKey ?? [];

    /// <summary>With the game's own key.</summary>
    public Encryption() : this(Convert.FromBase64String(Configuration.KeyValues["OBFUSCATION_KEY"])) { }

    public static Encryption Singleton => m_Singleton.Value;

    public string Encrypt(string value) => Convert.ToBase64String(XOR(Encoding.UTF8.GetBytes(value), m_EncryptKey));

    /// <summary>Throws <see cref="FormatException"/> for a text that is not Base64.</summary>
    public string Decrypt(string value) => Encoding.UTF8.GetString(XOR(Convert.FromBase64String(value), m_EncryptKey));

    // Each further pass through the key mixes in another of its bytes, so that long texts do not repeat with the key.
    private static byte[] XOR(byte[] input, byte[] key)
    {
        if (key.Length == 0) return input;
        for (var i = 0; i < input.Length; i++)
        {
            var (pass, place) = Math.DivRem(i, key.Length);
            input[i] ^= (byte)(key[place] ^ (pass == 0 ? 0 : key[pass % key.Length]));
        }
        return input;
    }
}
