namespace LiveOps.UI;

/// <summary>Marks a panel after which another may open by itself. Home keeps the gap between the two free of taps and popups.</summary>
public interface ILeadsOn;
