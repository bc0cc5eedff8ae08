namespace LiveOps.Config;

/// <summary>What unlocks an avatar frame.</summary>
public sealed class AvatarFrameConfig
{
    public int id;
    public string unlockCondition = "";
    public int conditionValue;
}
