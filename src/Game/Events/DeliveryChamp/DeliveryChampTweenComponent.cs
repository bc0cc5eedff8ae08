namespace LiveOps.UI;

/// <summary>Flies new points into the button of the delivery championship.</summary>
public sealed class DeliveryChampTweenComponent : LeagueTweenComponent;
