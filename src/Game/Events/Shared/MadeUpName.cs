namespace LiveOps.Data;

/// <summary>The name of somebody who has typed none: a bot, or a player on the game server. It is the same in every run.</summary>
public sealed class MadeUpName
{
    private const string English = "GB";

    /// <summary>Whether this computer has a script's letters: asked once, so that rivals keep their names while the game runs.</summary>
    private static readonly PerRun<Dictionary<string, bool>> s_canBeShown = new(static () => []);

    private readonly int _seed;
    private readonly string? _country;

    /// <param name="seed">Decides about the name.</param>
    /// <param name="country">The country that it comes from; null for a random one.</param>
    public MadeUpName(int seed, string? country)
    {
        _seed = seed;
        _country = country;
        using var seeded = Dice.Seeded(seed);
        var origin = country ?? RUtil.GetRandomCountryCode();
        if (!CanBeShown(NameGenerator.GetCharacterSet(origin))) origin = English;
        Text = NameGenerator.GenerateDisplayName(origin);
    }

    public string Text { get; }

    /// <summary>This name, or the first after it that is not taken. Adds it to the taken ones.</summary>
    public MadeUpName NextFree(HashSet<string> takenNames)
    {
        var name = this;
        while (!takenNames.Add(name.Text)) name = new(name._seed + 1, _country);
        return name;
    }

    private static bool CanBeShown(string script)
    {
        if (s_canBeShown.Value.TryGetValue(script, out var known)) return known;
        return s_canBeShown.Value[script] = LocalizationsManager.CanBeShown(script switch
        {
            "Chinese" => "cn",
            "Japanese" => "jp",
            "Korean" => "ko",
            _ => "",
        });
    }
}
