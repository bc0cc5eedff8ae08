using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the endless sale.</summary>
public sealed class EndlessSaleData : JObjectData;

/// <summary>The ladder of free and paid steps. It is closed.</summary>
public sealed class EndlessSaleModel : JObjectModel<EndlessSaleData>
{
    public bool Enabled => false;
    public bool IsUnlocked => false;
    public bool IsActivated => false;
    public bool IsTeased => false;
}
