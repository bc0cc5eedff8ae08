namespace Vantle;

/// <summary>Where a rectangle lies in its parent.</summary>
public static class TransformExtension
{
    /// <summary>A corner in the parent's space, unscaled.</summary>
    public static Vector2 BotLeft(this UiRect rect) => rect.LocalPosition.XY() - rect.Pivot * rect.Size;
    public static Vector2 TopRight(this UiRect rect) => rect.LocalPosition.XY() + (Vector2.One - rect.Pivot) * rect.Size;

    public static void SetX(this UiRect rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
}
