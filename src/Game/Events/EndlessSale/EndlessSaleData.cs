using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the endless sale. All times are local timestamps.</summary>
public sealed class EndlessSaleData : JObjectData
{
    /// <summary>The clock of the step on offer; both ends are 0 while none is.</summary>
    public EventClockData step = new();
    public bool running;
    /// <summary>The step on offer; the number of steps when the ladder is completed.</summary>
    public int stepIndex;
    /// <summary>How many weekly windows have opened.</summary>
    public int weekIndex;
    public int weekStartAt;
    public int weekEndAt;
    public int activatedAtLevel;
    public int totalBuy;
    /// <summary>Purchases since the ladder last started from its first step.</summary>
    public int buyInWeek;
    public int lastBuyAt;
    /// <summary>When the panel last opened by itself; 0 is never.</summary>
    public int forceShownAt;
    /// <summary>The steps claimed or bought in this pass over the ladder.</summary>
    public List<int> consumedSteps = [];
}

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
