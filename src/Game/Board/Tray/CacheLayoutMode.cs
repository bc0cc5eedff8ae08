namespace Runtime.Gameplay;

/// <summary>How the tray's holes lie: in a plain row, or on one of three belts.</summary>
public enum CacheLayoutMode { DirariDefault, RectConveyorBelt, HorizontalLineConveyorBelt, HalfRectConveyorBelt }
