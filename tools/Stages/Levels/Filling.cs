using System.Globalization;
using System.Text.RegularExpressions;

namespace Stages;

/// <summary>How the open spots of a sketch are filled: its line "pgfs+am mix 1.5 #7 gaps", or "pgfs+am as gpsffs…".</summary>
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
    /// <summary>What lies in each open spot, grill by grill and from front to back. Empty while mix and seed decide.</summary>
    public string Spots { get; init; } = "";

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
            Spots = parts["spots"].Value,
        };
    }

    public override string ToString() => Foods + (Spares == "" ? "" : "+") + Spares + (Spots == ""
        ? string.Create(CultureInfo.InvariantCulture, $" mix {Mix:0.##} #{Seed}{(HasGaps ? " gaps" : "")}")
        : " as " + Spots);

    [GeneratedRegex(@"^(?<foods>[a-z/]+)(\+(?<spares>[a-z]+))?"
        + @"( mix (?<mix>[\d.]+))?( #(?<seed>\d+))?(?<gaps> gaps)?( as (?<spots>[a-z]+))?$")]
    private static partial Regex Line();
}
