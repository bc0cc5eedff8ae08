using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the battle pass.</summary>
public sealed class BattlePassData : JObjectData;

/// <summary>The battle pass. It is closed.</summary>
public sealed class BattlePassModel : JObjectModel<BattlePassData>
{
    public bool IsEventActivated => false;
    public int EndCountdown => 0;
    public int TeaseLevel => QuestsModel.Never;
    public int UnlockLevel => QuestsModel.Never;

    /// <summary>Throws while the pass is closed, so that the purchase ledger keeps a paid order.</summary>
    public Config.RewardConfig[]? UnlockPremium(int bonusLevel) => throw new InvalidOperationException("The battle pass is closed");
}
