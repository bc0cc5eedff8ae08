using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the blitz.</summary>
public sealed class BlitzData : JObjectData;

/// <summary>The one-day league. It is closed.</summary>
public sealed class BlitzModel : JObjectModel<BlitzData>
{
    public bool IsActivated => false;
    public bool IsInProgress => false;
    public int TeaseLevel => QuestsModel.Never;
    public int UnlockLevel => QuestsModel.Never;
}
