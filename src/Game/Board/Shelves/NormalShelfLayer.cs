namespace Runtime.Gameplay;

/// <summary>Three spots side by side.</summary>
public sealed class NormalShelfLayer : ShelfLayer
{
    public const int Spots = 3;
    private readonly GoodsItem?[] _content = new GoodsItem?[Spots];

    public override IReadOnlyList<GoodsItem> Items => [.. _content.OfType<GoodsItem>()];
    public int SpotOf(GoodsItem item) => Array.IndexOf(_content, item);

    /// <summary>The wanted spot when it is free, else any free one.</summary>
    protected override bool Put(GoodsItem item, int itemIndex)
    {
        if (itemIndex is < 0 or >= Spots || _content[itemIndex] != null)
        {
            var vacant = Enumerable.Range(0, Spots).Where(i => _content[i] == null).ToList();
            if (vacant.Count == 0) return false;
            itemIndex = vacant[Dice.Range(0, vacant.Count)];
        }
        _content[itemIndex] = item;
        return true;
    }

    protected override void Take(GoodsItem item) => _content[SpotOf(item)] = null;
}
