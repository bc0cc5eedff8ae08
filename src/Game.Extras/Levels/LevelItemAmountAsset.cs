using Runtime.Config;

namespace Runtime;

/// <summary>The designers' table of how many items each level has.</summary>
public sealed class LevelItemAmountAsset(string name)
{
    public List<LevelItemAmount> items = [];

    /// <summary>The first amount of a level stays.</summary>
    public void AddData(int level, int amount)
    {
        if (!items.Exists(item => item.level == level)) items.Add(new() { level = level, amount = amount });
    }

    public void ExportToJson() => LevelFile.Export("/{0}.json", name, this);
}

/// <summary>One level's items.</summary>
public struct LevelItemAmount
{
    public int level, amount;
}
