using System.Globalization;
using System.Text;

namespace Runtime.Extensions;

/// <summary>Formatting and taking apart texts and numbers.</summary>
public static class StringExtensions
{
    private const int FirstLetteredGroup = 5;

    /// <summary>Fills the placeholders in the invariant culture.</summary>
    public static string Format(this string format, params object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    /// <summary>"Level10Won" becomes "level_10_won".</summary>
    [return: NotNullIfNotNull(nameof(text))]
    public static string? ToSnakeCase(this string? text) => WithUnderscores(text)?.ToLowerInvariant();

    /// <summary>The leading digit of a positive number; the negated last digit of a negative one.</summary>
    public static long GetFirstNumberElement(this long n)
    {
        while (n > 9) n /= 10;
        return n % 10;
    }

    /// <summary>The first run of digits in the text; −1 when there is none or it is too large.</summary>
    public static int ConvertToNumber(this string? text)
    {
        var digits = string.Concat((text ?? "").SkipWhile(static c => !char.IsAsciiDigit(c)).TakeWhile(char.IsAsciiDigit));
        return int.TryParse(digits, out var number) ? number : -1;
    }

    /// <summary>Invokes the callback, if there is one, and then clears it.</summary>
    public static void CallActionClean(ref Action? action)
    {
        action?.Invoke();
        action = null;
    }

    public static void CopyToClipboard(this string text) => Application.Clipboard = text;

    /// <summary>Abbreviates a number without rounding: 1234 becomes "1.23K", then come M, B, T, AA, AB and so on.</summary>
    public static string ToAlphabet(this BigInteger number) => number.ToString().ToAlphabet();

    /// <summary>Abbreviates the integer part of a decimal number in a text.</summary>
    public static string ToAlphabet(this string number)
    {
        var whole = number.Split('.')[0];
        var sign = whole[0] == '-' ? "-" : "";
        var digits = whole[sign.Length..];
        if (digits.Length <= 3) return whole;

        var groups = (digits.Length - 1) / 3;
        var leading = digits.Length - groups * 3;
        var mantissa = int.Parse(digits[..(leading + 2)]) / 100.0;
        return $"{sign}{mantissa}{SuffixOf(groups)}";
    }

    /// <summary>Exchanges two preferences of type int, string or float. Throws for any other type.</summary>
    public static void SwapPlayerPrefs<T>(string keyA, string keyB)
    {
        if (typeof(T) == typeof(int)) Swap(static key => Preferences.GetInt(key), Preferences.Set);
        else if (typeof(T) == typeof(string)) Swap(static key => Preferences.GetText(key), Preferences.Set);
        else if (typeof(T) == typeof(float)) Swap(static key => Preferences.GetFloat(key), Preferences.Set);
        else throw new NotSupportedException("T not supported!");

        void Swap<TValue>(Func<string, TValue> get, Action<string, TValue> set)
        {
            var first = get(keyA);
            set(keyA, get(keyB));
            set(keyB, first);
        }
    }

    /// <summary>Puts "_" before every capital but the first letter, and before every run of digits from the third place on.</summary>
    [return: NotNullIfNotNull(nameof(text))]
    internal static string? WithUnderscores(string? text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        var result = new StringBuilder().Append(text[0]);
        for (var i = 1; i < text.Length; i++)
        {
            var startsNumber = i >= 2 && char.IsDigit(text[i]) && !char.IsDigit(text[i - 1]);
            if (char.IsUpper(text[i]) || startsNumber) result.Append('_');
            result.Append(text[i]);
        }
        return result.ToString();
    }

    private static string SuffixOf(int groups)
    {
        if (groups < FirstLetteredGroup) return "KMBT"[groups - 1].ToString();
        var (first, second) = Math.DivRem(groups - FirstLetteredGroup, 26);
        return $"{(char)('A' + first)}{(char)('A' + second)}";
    }
}
