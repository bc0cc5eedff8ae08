namespace Orlexia.Shared;

/// <summary>The phases of showing and hiding a popup.</summary>
public enum EPopupPhase { None = -1, StartEnter, EndEnter, StartExit, EndExit }
