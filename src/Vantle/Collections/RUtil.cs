namespace Vantle;

/// <summary>Hashes, picks and versions that must come out the same everywhere.</summary>
public static class RUtil
{
    private static readonly string[] s_opponents =
        "US GB CA AU NZ IE PH ZA NG IN RU BY BG UA RS MK KZ KG MN CN HK TW SG JP KR SA AE EG IQ SY JO LB OM QA KW DZ LY VN TH".Split(' ');

    // In the order of the languages.
    private static readonly string[] s_ofLanguage =
        ("ZA SA ES BY BG ES CN CZ DK NL US EE FO FI FR DE GR IL HU IS ID IT JP KR "
        + "LV LT NO PL PT RO RU RS SK SI ES SE TH TR UA VN CN TW IN US").Split(' ');

    /// <summary>
    /// A hash that is the same on every machine and in every run, unlike <c>GetHashCode</c>. Ids and stored keys depend on it.
    /// </summary>
    public static int GetStableHashCode(string str)
    {
        var even = 5381;
        var odd = 5381;
        for (var i = 0; i < str.Length; i++)
            if (i % 2 == 0) even = unchecked(even * 33 ^ str[i]);
            else odd = unchecked(odd * 33 ^ str[i]);
        return unchecked(even + odd * 1566083941);
    }

    /// <summary>
    /// A random index, as likely as its weight. Weights of 0 or less are never drawn; if there are no others, the result is 0.
    /// </summary>
    public static int GetRandomIndexOfChances(IReadOnlyList<int> chances)
    {
        var total = chances.Sum(static chance => (long)chance);
        return total <= int.MaxValue
            ? GetRandomIndexOfChances(chances, int.CreateSaturating(total))
            : IndexOfDraw<float>([.. chances.Select(static chance => (float)chance)], Dice.Range(0, (float)total));
    }

    public static int GetRandomIndexOfChances(IReadOnlyList<int> chances, int totalRatios) =>
        IndexOfDraw(chances, Dice.Range(0, totalRatios));

    internal static int IndexOfDraw<T>(IReadOnlyList<T> chances, T draw) where T : INumber<T>
    {
        for (var i = 0; i < chances.Count; i++)
            if (chances[i] > T.Zero && (draw -= chances[i]) < T.Zero) return i;
        return 0;
    }

    /// <summary>1.2.3 as 10203. A letter at the end is dropped.</summary>
    public static int GetVersionInt(string version) => PartsOf(version).Aggregate(0, static (sum, part) => sum * 100 + part);

    internal static IEnumerable<int> PartsOf(string version) =>
        (char.IsDigit(version[^1]) ? version : version[..^1]).Split('.').Select(int.Parse);

    public static int GetVersionCode() => Application.VersionCode;

    /// <summary>Two letters, for an opponent.</summary>
    public static string GetRandomCountryCode() => s_opponents[Dice.Range(0, s_opponents.Length)];

    /// <summary>Where most speakers of a language live; "US" for an unknown one.</summary>
    public static string GetCountryCode(SystemLanguage language) => s_ofLanguage.ElementAtOrDefault((int)language) ?? "US";
}
