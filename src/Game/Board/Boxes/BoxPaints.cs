namespace Runtime.Gameplay;

/// <summary>Paints boxes so that they suit their food and stay apart from each other.</summary>
public static class BoxPaints
{
    private static readonly string[] s_paints = ["amber", "red", "green", "blue", "violet", "pink", "teal"];

    private static readonly Dictionary<string, string> s_favourites = new()
    {
        ["prawn"] = "amber",
        ["corn"] = "amber",
        ["octopus"] = "pink",
        ["pepper"] = "green",
        ["mushroom"] = "red",
        ["bacon"] = "red",
        ["fish"] = "blue",
        ["dango"] = "pink",
        ["drumstick"] = "amber",
        ["aubergine"] = "violet",
        ["cheese"] = "amber",
        ["riceball"] = "teal",
        ["crab"] = "red",
        ["roll"] = "teal",
        ["kebab"] = "red",
        ["strawberry"] = "pink",
        ["pineapple"] = "amber",
        ["melon"] = "green",
        ["carrot"] = "amber",
        ["sausages"] = "red",
        ["scallop"] = "blue",
        ["blueberry"] = "violet",
        ["ribs"] = "red",
        ["pretzel"] = "teal",
    };

    /// <summary>The food's favourite paint, or the next one that no other box has.</summary>
    public static string Choose(Sprite? food, IEnumerable<string> taken)
    {
        var favourite = s_favourites.GetValueOrDefault(food?.Name.Split('-')[^1] ?? "", s_paints[0]);
        var first = Array.IndexOf(s_paints, favourite);
        var used = taken.ToHashSet();
        for (var i = 0; i < s_paints.Length; i++)
            if (s_paints[(first + i) % s_paints.Length] is var paint && !used.Contains(paint)) return paint;
        return favourite;
    }
}
