namespace Runtime.Gameplay;

/// <summary>Gives every food of a level one paint for all its boxes: the free one that is nearest to its own colour.</summary>
public static class BoxPaints
{
    /// <summary>For a picture that is none of the known foods.</summary>
    public const string Usual = "amber";

    /// <summary>The paints that suit a food, the nearest first.</summary>
    private static readonly Dictionary<string, string[]> s_suitable = new()
    {
        ["prawn"] = ["orange", "amber", "red"],
        ["corn"] = ["amber", "green", "cream"],
        ["octopus"] = ["pink", "violet", "red"],
        ["pepper"] = ["green", "teal"],
        ["mushroom"] = ["brown", "cream", "orange"],
        ["bacon"] = ["red", "pink", "brown"],
        ["fish"] = ["blue", "teal"],
        ["dango"] = ["pink", "cream", "green"],
        ["drumstick"] = ["orange", "brown", "amber"],
        ["aubergine"] = ["violet", "blue"],
        ["cheese"] = ["amber", "cream", "orange"],
        ["riceball"] = ["cream", "teal"],
        ["crab"] = ["red", "orange", "pink"],
        ["roll"] = ["teal", "green", "cream"],
        ["kebab"] = ["brown", "orange", "red"],
        ["strawberry"] = ["red", "pink"],
        ["pineapple"] = ["amber", "green", "orange"],
        ["melon"] = ["green", "red", "pink"],
        ["carrot"] = ["orange", "amber", "green"],
        ["sausages"] = ["red", "brown", "orange"],
        ["scallop"] = ["violet", "cream", "blue"],
        ["blueberry"] = ["blue", "violet"],
        ["ribs"] = ["brown", "red"],
        ["pretzel"] = ["brown", "amber", "orange"],
    };

    /// <summary>In a one-colour level the boxes have that colour too.</summary>
    private static readonly (string Set, string Paint)[] s_sets =
    [
        ("set-brown-", "brown"), ("set-green-", "green"), ("set-orange-", "orange"), ("set-pink-", "pink"), ("set-purple-blue-", "blue"),
        ("set-red-", "red"), ("set-white-", "cream"), ("set-yellow-", "amber"),
    ];

    /// <summary>
    /// The paint of each colour id. All foods try their nearest paint before any takes its second. A food that finds all of its paints
    /// taken shares the one that the fewest have, because a far one would mislead.
    /// </summary>
    public static Dictionary<int, string> Choose(IReadOnlyDictionary<int, Sprite> foods)
    {
        var wishes = foods.Select(static food => (Id: food.Key, Paints: SuitableFor(food.Value)))
            .OrderBy(static wish => wish.Paints.Length).ToList();
        var chosen = new Dictionary<int, string>();
        for (var rank = 0; wishes.Exists(wish => rank < wish.Paints.Length); rank++)
        {
            foreach (var (id, paints) in wishes)
                if (rank < paints.Length && !chosen.ContainsValue(paints[rank])) chosen.TryAdd(id, paints[rank]);
        }
        foreach (var (id, paints) in wishes)
            chosen.TryAdd(id, paints.MinBy(paint => chosen.Values.Count(taken => taken == paint))!);
        return chosen;
    }

    private static string[] SuitableFor(Sprite food)
    {
        foreach (var (set, paint) in s_sets)
            if (food.Name.StartsWith(set, StringComparison.Ordinal)) return [paint];
        return s_suitable.GetValueOrDefault(food.Name.Split('-')[^1]) ?? [Usual];
    }
}
