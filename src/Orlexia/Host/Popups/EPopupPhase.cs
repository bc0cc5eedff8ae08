namespace Orlexia.Shared;

/// <summary>How far a popup is on its way in or out.</summary>
public enum EPopupPhase { None = -1, StartEnter, EndEnter, StartExit, EndExit }
