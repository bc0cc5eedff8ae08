using System.Globalization;
using System.Text.RegularExpressions;

namespace Stages;

/// <summary>How the open spots of a sketch are filled: its line "pgfs+am mix 1.5 #7 gaps".</summary>
/// <param name="Foods">Their letters; after a / follow those that come later in the level.</param>
public sealed partial record Filling(string Foods)
{
    /// <summary>Foods that are not in the level. The tuner takes them, from the first on, to make it harder.</summary>
    public string Spares { get; init; } = "";
    /// <summary>Over how many rows the three of a kind are spread: 1 keeps them close, 4 hides them well.</summary>
    public float Mix { get; init; } = 1;
    /// <summary>Another one gives another filling.</summary>
    public int Seed { get; init; } = 1;
    /// <summary>Some spots stay empty, for golden items.</summary>
    public bool HasGaps { get; init; }

    /// <summary>Null for a line of another kind.</summary>
    public static Filling? Parse(string line)
    {
        if (Line().Match(line) is not { Success: true, Groups: var parts }) return null;
        return new(parts["foods"].Value)
        {
            Spares = parts["spares"].Value,
            Mix = parts["mix"].Success ? float.Parse(parts["mix"].Value, CultureInfo.InvariantCulture) : 1,
            Seed = parts["seed"].Success ? int.Parse(parts["seed"].Value) : 1,
            HasGaps = parts["gaps"].Success,
        };
    }

    /// <summary>Moves foods to or from the spares until so many are in the level, as far as there are. Every course keeps two.</summary>
    public Filling WithFoods(int count)
    {
        var all = Foods + Spares;
        var least = Math.Min(all.Length, all.LastIndexOf('/') + 3);
        var length = Math.Clamp(count + all.Count('/'), least, all.Length);
        return this with { Foods = all[..length], Spares = all[length..] };
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Foods}{(Spares == "" ? "" : "+")}{Spares} mix {Mix:0.##}")
        + $" #{Seed}{(HasGaps ? " gaps" : "")}";

    [GeneratedRegex(@"^(?<foods>[a-z/]+)(\+(?<spares>[a-z]+))?( mix (?<mix>[\d.]+))?( #(?<seed>\d+))?(?<gaps> gaps)?$")]
    private static partial Regex Line();
}
