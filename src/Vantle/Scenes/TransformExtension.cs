namespace Vantle;

/// <summary>Edits of single axes, and where a rectangle lies in its parent.</summary>
public static partial class TransformExtension
{
    public static Vector3 AddX(this Vector3 pVector, float pValue) => pVector with { X = pVector.X + pValue };
    public static Vector3 AddY(this Vector3 pVector, float pValue) => pVector with { Y = pVector.Y + pValue };
    public static Vector3 SetY(this Vector3 pVector, float pValue) => pVector with { Y = pValue };

    /// <summary>The rectangle as seen from its anchor, unscaled.</summary>
    public static Area Bounds(this UiRect rect)
    {
        var botLeft = rect.AnchoredPosition - rect.Pivot * rect.Size;
        return Area.FromCorners(botLeft, botLeft + rect.Size);
    }

    /// <summary>A corner in the parent's space, unscaled.</summary>
    public static Vector2 BotLeft(this UiRect rect) => rect.LocalPosition.XY() - rect.Pivot * rect.Size;
    public static Vector2 TopRight(this UiRect rect) => rect.LocalPosition.XY() + (Vector2.One - rect.Pivot) * rect.Size;

    /// <summary>The place for the parent at which its child stands in the middle.</summary>
    public static Vector2 CovertAnchoredPosFromChildToParent(this UiRect pChildRect, UiRect pParentRect) =>
        CovertAnchoredPosFromChildToParent(pChildRect.AnchoredPosition, pChildRect.AnchorMax, pParentRect);
}
