namespace LiveOps.Data;

/// <summary>A raise of the most lives that a player can have.</summary>
public sealed class LiveModifier
{
    /// <summary>The id of the feature that gave it; each gives one.</summary>
    public string id = "";
    public int value;
    /// <summary>A local time; -1 is never. The feature that gave it also removes it.</summary>
    public int endTime;
}
