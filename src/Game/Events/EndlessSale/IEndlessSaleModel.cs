namespace LiveOps.Data;

/// <summary>The endless sale, for the model that grants purchases.</summary>
public interface IEndlessSaleModel
{
    bool IsStepPurchasable(string iapId);
    bool CanBuyStep(int index);

    /// <summary>Moves the ladder past the bought step and grants the rows of all steps on the way. Null when there were none.</summary>
    RewardConfig[]? OnStepPurchased(string iapId);

    /// <summary>The step's own name for a product of the store; an id that no step sells comes back unchanged.</summary>
    string ResolveStepIapId(string productId);
}
