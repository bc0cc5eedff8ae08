namespace LiveOps.UI;

/// <summary>An offer together with its popup, which is loaded when it is first needed.</summary>
public sealed class SpecialOfferSet(IDs.Offer id)
{
    public IDs.Offer id { get; } = id;
    public AssetBundleWrap<PopupSpecialOfferBase> popup { get; } = new(OfferTemplates.PopupKey(id));
}
