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
    public static T ParseEnum<T>(this string value) where T : struct, Enum =>
        value.TryParseEnum<T>(out var member) ? (T)member : throw new ArgumentException($"{typeof(T).Name} has no member \"{value}\"");

    public static bool TryParseEnum<T>(this string value, [NotNullWhen(true)] out object? result) where T : struct, Enum
    {
        // The parser would also take numbers, and lists of members.
        var isName = Enum.GetNames<T>().Contains(value?.Trim(), StringComparer.OrdinalIgnoreCase);
        result = isName ? Enum.Parse<T>(value!, ignoreCase: true) : null;
        return isName;
    }
}
