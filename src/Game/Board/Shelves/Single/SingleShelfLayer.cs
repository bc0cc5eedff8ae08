/*
 * Holds at most one item: Put refuses a second one and keeps the first, and the requested spot is
 * ignored because there is only one.
 */
namespace Runtime.Gameplay;

/// <summary>A layer of one spot.</summary>
public sealed class SingleShelfLayer : ShelfLayer
{
    private GoodsItem? _content;

    public override IReadOnlyList<GoodsItem> Items => _content == null ? [] : [_content];
    public override int SpotOf(GoodsItem item) => 0;

    protected override bool Put(GoodsItem item, int itemIndex)
    {
        if (_content != null) return false;
        _content = item;
        return true;
    }

    protected override void Take(GoodsItem item) => _content = null;
}
