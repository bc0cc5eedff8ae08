namespace LiveOps.UI;

/// <summary>A line of the shop's list that counts towards the two which stay visible while the list is folded.</summary>
public sealed class TopOffer : ICopiedWithOwner
{
    public SceneObject? target;

    /// <summary>Null for a line that is always on sale.</summary>
    public Func<bool>? isAvailable;

    [MemberNotNullWhen(true, nameof(target))]
    public bool IsOnSale => target.IsAlive() && isAvailable?.Invoke() != false;
}
