namespace LiveOps;

/// <summary>On which side of its target the pointer stands.</summary>
public enum PointerDirection
{
    Left = 0,
    Right = 1,
    Top = 2,
    Bottom = 3,
}
