/*
 * Cuts, joins and formats strings, and loads text assets. The string helpers keep no state, and
 * Reverse changes its builder in place. The loading overloads end in the one that takes an
 * IEncryption, which reads the asset and decrypts it if an encryption was given.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Vantle;

// Small operations on texts, and shipped text files.
public static partial class RUtil
{
    /// <summary>
    /// A sign directly before the digits belongs to the number, so "item-12" gives "-12".
    /// </summary>
    [GeneratedRegex(@"[-+]?[0-9]*\.?[0-9]+(?:[eE][-+]?[0-9]+)?")]
    private static partial Regex _numRegex { get; }

    /// <summary>The first number in a text, and the text without it. Without a number, that part is empty.</summary>
    public static void SeparateStringAndNum(string pStr, out string pNumberPart, out string pStringPart)
    {
        pNumberPart = _numRegex.Match(pStr).Value;
        pStringPart = pNumberPart.Length > 0 ? pStr.Replace(pNumberPart, "") : pStr;
    }

    /// <summary>"MyValue" as "my_value".</summary>
    public static string ToLowerUnderscore(string? input) =>
        Regex.Replace(input ?? "", @"(?<=[^ -])[\p{Lu} -]", "_$0").ToLower().Replace("__", "_");

    /// <summary>
    /// Null and empty parts are dropped first, so they leave no doubled separators.
    /// </summary>
    public static string JoinString(string separator, params string?[] strs) =>
        string.Join(separator, strs.Where(s => !string.IsNullOrEmpty(s)));
    public static string GetFirstLine(string text) => text.Split('\n', '\r')[0];
    /// <summary>
    /// The end mark is kept, and the first one decides: "3.5 kg" gives "3.".
    /// </summary>
    public static string GetFirstSentence(string text) =>
        text.AsSpan().IndexOfAny(".?!\n\r") is >= 0 and var end ? text[..(end + 1)] : text;
    public static string GetRandomString(int pLength) => Random.Shared.GetString("abcdefghijklmnopqrstuvwxyz", pLength);

    /// <summary>
    /// Runs of spaces count as one gap, and a length beyond the word count yields all words: "a  b
    /// c" with 2 gives "a b".
    /// </summary>
    public static string GetFirstWords(string text, int length)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return string.Join(' ', words[..Math.Min(length, words.Length)]);
    }

    public static void Reverse(StringBuilder sb)
    {
        for (int i = 0, k = sb.Length - 1; i < k; i++, k--) (sb[i], sb[k]) = (sb[k], sb[i]);
    }

    public static string DictToString<T>(IDictionary<string, T>? d) =>
        d == null ? "{}" : "{ " + string.Join(", ", d.Select(static pair => $"({pair.Key}, {pair.Value})")) + " }";

    /// <summary>A shipped text; empty, with a logged error, if there is none.</summary>
    public static string LoadResourceTextAsset(string pPath) => LoadTextFile(pPath, null);
    public static string LoadTextFile(string pPath, bool pEncrypt = false) => LoadTextFile(pPath, pEncrypt ? Encryption.Singleton : null);

    /// <summary>
    /// A null encryption, or a null result from Decrypt, leaves the text as it was loaded.
    /// </summary>
    public static string LoadTextFile(string pPath, IEncryption? pEncryption)
    {
        if (Assets.LoadText(pPath) is { } text) return pEncryption?.Decrypt(text) ?? text;
        Debug.LogError($"File {pPath} not found");
        return "";
    }
}
