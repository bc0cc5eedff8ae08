namespace Vantle;

/// <summary>Hashes, picks and versions that must come out the same everywhere.</summary>
public static partial class RUtil
{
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
    public static int GetRandomIndexOfChances(IReadOnlyList<int> chances) => GetRandomIndexOfChances(chances, chances.Sum());
    public static int GetRandomIndexOfChances(IReadOnlyList<int> chances, int totalRatios) =>
        IndexOfDraw(chances, Dice.Range(0, totalRatios));
    public static int GetRandomIndexOfChances(IReadOnlyList<float> chances) => IndexOfDraw(chances, Dice.Range(0, chances.Sum()));

    private static int IndexOfDraw<T>(IReadOnlyList<T> chances, T draw) where T : INumber<T>
    {
        for (var i = 0; i < chances.Count; i++)
            if (chances[i] > T.Zero && (draw -= chances[i]) < T.Zero) return i;
        return 0;
    }

    /// <summary>Points in a circle about the origin that keep a distance, as far as so many tries for each allow.</summary>
    public static List<Vector2> GetRandomPositions(int count, float radius, float minDistance, int safeLoops = 100)
    {
        var points = new List<Vector2>();
        for (var i = 0; i < count; i++)
            for (var tries = Math.Max(0, safeLoops); tries >= 0; tries--)
            {
                var point = Dice.InsideCircle() * radius;
                if (points.Exists(p => Vector2.Distance(p, point) < minDistance)) continue;
                points.Add(point);
                break;
            }
        while (points.Count < count) points.Add(Dice.InsideCircle() * radius);
        return points;
    }

    /// <summary>1.2.3 as 10203. A letter at the end is dropped.</summary>
    public static int GetVersionInt(string version) => PartsOf(version).Aggregate(0, static (sum, part) => sum * 100 + part);

    /// <summary>-1, 0 or 1 as the current version is older, the same or newer, over the parts that both have.</summary>
    public static int CompareVersion(string curVersion, string newVersion) =>
        PartsOf(curVersion).Zip(PartsOf(newVersion), static (a, b) => a.CompareTo(b)).FirstOrDefault(static order => order != 0);

    private static IEnumerable<int> PartsOf(string version) =>
        (char.IsDigit(version[^1]) ? version : version[..^1]).Split('.').Select(int.Parse);

    public static int GetVersionCode() => Application.VersionCode;
}
