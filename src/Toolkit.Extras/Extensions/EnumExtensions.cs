namespace Runtime.Extensions;

/// <summary>Members of an enumeration, by name or at random. Names ignore case.</summary>
public static class EnumExtensions
{
    /// <summary>A random member. Does not touch the shared random sequence.</summary>
    public static T GetRandomEnumValue<T>() where T : struct, Enum
    {
        var members = Enum.GetValues<T>();
        return members[new RandomSource(Dice.NewSeed()).Range(0, members.Length)];
    }

    /// <summary>Throws <see cref="ArgumentException"/> for a text that names no member.</summary>
    public static T ParseEnum<T>(this string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    public static bool TryParseEnum<T>(this string value, [NotNullWhen(true)] out object? result) where T : struct, Enum =>
        Enum.TryParse(typeof(T), value, ignoreCase: true, out result);
}
