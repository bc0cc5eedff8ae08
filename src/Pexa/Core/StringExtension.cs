using System.Text.RegularExpressions;

namespace Pexa;

/// <summary>Names from code, as reports and people read them.</summary>
public static partial class StringExtension
{
    /// <summary>"AdProvider" becomes "ad_provider".</summary>
    public static string PascalCaseToSnakeCase(this string input) =>
        string.IsNullOrEmpty(input) ? input : BeforeAsciiCapitals().Replace(input, "_").ToLowerInvariant();

    /// <summary>Like <see cref="PascalCaseToSnakeCase"/>, for the capitals of any script.</summary>
    public static string PascalCaseToSnakeCaseOptimized(this string input) =>
        string.IsNullOrEmpty(input) ? input : BeforeCapitals().Replace(input, "_").ToLowerInvariant();

    public static string EnumToSnakeCase(this Enum enumValue) => enumValue.ToString().PascalCaseToSnakeCase();

    /// <summary>"adProvider" becomes "Ad Provider".</summary>
    public static string CamelCaseToWords(this string input) =>
        string.IsNullOrEmpty(input) ? input : char.ToUpperInvariant(input[0]) + BeforeCapitals().Replace(input, " ")[1..];

    [GeneratedRegex("(?!^)(?=[A-Z])")]
    private static partial Regex BeforeAsciiCapitals();

    [GeneratedRegex(@"(?!^)(?=\p{Lu})")]
    private static partial Regex BeforeCapitals();
}
