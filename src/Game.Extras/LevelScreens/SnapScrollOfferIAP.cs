namespace Runtime.UI;

/// <summary>An offer in a snapping row. Unlike a page it has nothing to refresh, and stays visible out of view.</summary>
public sealed class SnapScrollOfferIAP : SnapScrollItem
{
    protected override void Refresh() { }
    public override void Hide() { }
}
