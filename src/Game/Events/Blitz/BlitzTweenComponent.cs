namespace LiveOps.UI;

/// <summary>Flies new points into the button of the blitz.</summary>
public sealed class BlitzTweenComponent : LeagueTweenComponent;
