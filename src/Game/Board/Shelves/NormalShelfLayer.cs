namespace Runtime.Gameplay;

/// <summary>Three spots side by side.</summary>
public sealed class NormalShelfLayer : ShelfLayer
{
    public const int Spots = 3;
    private readonly GoodsItem?[] _content = new GoodsItem?[Spots];

    public override IReadOnlyList<GoodsItem> Items => [.. _content.OfType<GoodsItem>()];
    public override int SpotOf(GoodsItem item) => Array.IndexOf(_content, item);

    /// <summary>Draws one of the free spots; false and −1 when there is none.</summary>
    public bool TryGetLayerVacantSpot(out int emptyIndex)
    {
        var vacant = Enumerable.Range(0, Spots).Where(i => _content[i] == null).ToList();
        emptyIndex = vacant.Count == 0 ? -1 : vacant[Dice.Range(0, vacant.Count)];
        return emptyIndex >= 0;
    }

    /// <summary>The wanted spot when it is free, else any free one.</summary>
    protected override bool Put(GoodsItem item, int itemIndex)
    {
        var isFree = itemIndex is >= 0 and < Spots && _content[itemIndex] == null;
        if (!isFree && !TryGetLayerVacantSpot(out itemIndex)) return false;
        _content[itemIndex] = item;
        return true;
    }

    protected override void Take(GoodsItem item) => _content[SpotOf(item)] = null;
}
