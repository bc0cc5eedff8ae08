namespace LiveOps.UI;

/// <summary>Anything that can stand in the shop's list and tell whether it is on sale.</summary>
public abstract class ShopOfferBase : Component, INeedsRect
{
    public abstract bool IsAvailable();
}
