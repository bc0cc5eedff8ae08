using System.Security.Cryptography;
using System.Text;

namespace Pexa.GameServer;

/// <summary>Text preferences that are stored enciphered, under the key and vector of <see cref="GameServerSetting"/>.</summary>
public static class SecurePrefs
{
    private static byte[] Key => Encoding.UTF8.GetBytes(GameClientApi.Setting.tokenStoreKey);
    private static byte[] IV => Encoding.UTF8.GetBytes(GameClientApi.Setting.tokenStoreVector);

    /// <summary>Null is stored as the empty text. A failure is logged and stores nothing.</summary>
    public static void SetString(string key, string? value)
    {
        try { Preferences.Set(key, Encrypt(value ?? "")); }
        catch (Exception error) when (error is CryptographicException or ArgumentException)
        {
            Log.Error($"Error encrypting player pref {key}: {error.Message}");
        }
    }

    /// <summary>An unreadable value is logged and counts as missing.</summary>
    public static string GetString(string key, string defaultValue = "")
    {
        if (!Preferences.Has(key)) return defaultValue;
        try { return Decrypt(Preferences.GetText(key)); }
        catch (Exception error) when (error is CryptographicException or ArgumentException or FormatException)
        {
            Log.Error($"Error decrypting player pref {key}: {error.Message}. Returning default value.");
            return defaultValue;
        }
    }

    public static void Save() => Preferences.Save();

    public static string Encrypt(string plainText)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), IV));
    }

    public static string Decrypt(string cipherText)
    {
        using var aes = Cipher();
        var text = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), IV));
        return text.StartsWith('\uFEFF') ? text[1..] : text;
    }

    private static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = Key;
        return aes;
    }
}
