/*
 * Turns a text into Base64 and back with AES in CBC mode, under a key derived from a password.
 * Encrypt puts a fresh random salt and vector in front of the cipher bytes and Decrypt reads them
 * from there, so the password is all that both sides must share. Both get their key from Cipher.
 */
using System.Security.Cryptography;
using System.Text;

namespace Pexa.Advertisement.Max;

/// <summary>Hides a text behind a password, as Base64 of salt, vector and AES cipher. It does not prove who wrote the text.</summary>
public static class AdEnc
{
    private const int SaltSize = 16, HeadSize = SaltSize + 16, KeySize = 32, Iterations = 10000;

    public static string Encrypt(string plainText, string password)
    {
        if (string.IsNullOrEmpty(plainText)) throw new ArgumentException("Plain text cannot be null or empty", nameof(plainText));
        var head = RandomNumberGenerator.GetBytes(HeadSize);
        using var aes = Cipher(password, head);
        return Convert.ToBase64String([.. head, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), head[SaltSize..])]);
    }

    public static string Decrypt(string cipherText, string password)
    {
        if (string.IsNullOrEmpty(cipherText)) throw new ArgumentException("Cipher text cannot be null or empty", nameof(cipherText));
        // One byte per character is more than Base64 needs, so a failed decode means bad text, not
        // a short buffer. The tail stays unused, hence the slice up to length below.
        var bytes = new byte[cipherText.Length];
        if (!Convert.TryFromBase64String(cipherText, bytes, out var length))
            throw new ArgumentException("Invalid cipher text format", nameof(cipherText));
        if (length < HeadSize) throw new ArgumentException("Invalid cipher text length", nameof(cipherText));
        using var aes = Cipher(password, bytes);
        return Encoding.UTF8.GetString(aes.DecryptCbc(bytes[HeadSize..length], bytes[SaltSize..HeadSize]));
    }

    private static Aes Cipher(string password, byte[] head)
    {
        if (string.IsNullOrEmpty(password)) throw new ArgumentException("Password cannot be null or empty", nameof(password));
        var aes = Aes.Create();
        // Only the first 16 bytes of head are the salt, so Decrypt can pass its whole buffer.
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(password, head[..SaltSize], Iterations, HashAlgorithmName.SHA1, KeySize);
        return aes;
    }
}
