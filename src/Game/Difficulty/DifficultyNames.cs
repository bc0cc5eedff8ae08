namespace Runtime;

/// <summary>Reads the name of a level's difficulty, which screens and events know only as normal, hard or super hard.</summary>
public static class DifficultyNames
{
    /// <summary>Also true for a super hard level.</summary>
    public static bool IsHard(string? name) => name?.Contains("hard", StringComparison.OrdinalIgnoreCase) == true;

    public static bool IsSuperHard(string? name) => name?.Contains("super", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>The one of three values that belongs to the difficulty.</summary>
    public static T Choose<T>(string? name, T normal, T hard, T superHard) => IsSuperHard(name) ? superHard : IsHard(name) ? hard : normal;
}
