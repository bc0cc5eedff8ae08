namespace LiveOps.Data;

/// <summary>A raise of the most lives that a player can have.</summary>
public sealed class LiveModifier
{
    /// <summary>Who gave it; each gives one.</summary>
    public string id = "";
    public int value;
    /// <summary>A local time; -1 is never. Whoever gave it takes it back.</summary>
    public int endTime;
}
