using System.Security.Cryptography;
using System.Text;

namespace Runtime.Tool.Hash;

/// <summary>Hashes the UTF-8 bytes of a text to lower-case hex digits.</summary>
public sealed class HashService
{
    public const string STRING_FORMAT = "x2";

    public string Hash(string input) => Hash(HashType.SHA_256, input);

    /// <summary>Throws for an unknown type.</summary>
    public string Hash(HashType type, string input)
    {
        using var algorithm = CreateHashAlgorithm(type) ?? throw new ArgumentOutOfRangeException(nameof(type));
        return string.Concat(algorithm.ComputeHash(Encoding.UTF8.GetBytes(input)).Select(static b => b.ToString(STRING_FORMAT)));
    }

    /// <summary>Null for an unknown type.</summary>
    public HashAlgorithm? CreateHashAlgorithm(HashType type) => type switch
    {
        HashType.MD5 => MD5.Create(),
        HashType.SHA_256 => SHA256.Create(),
        HashType.SHA_512 => SHA512.Create(),
        _ => null,
    };
}

/// <summary>The algorithms of <see cref="HashService"/>.</summary>
public enum HashType { MD5, SHA_256, SHA_512 }
