namespace LiveOps.UI;

/// <summary>Marks the picture of a reward that may fly itself, as a copy, in place of plain icons.</summary>
public sealed class CloneableItem : Component, INeedsRect;
