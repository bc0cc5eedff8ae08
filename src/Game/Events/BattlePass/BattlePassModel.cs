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
}
