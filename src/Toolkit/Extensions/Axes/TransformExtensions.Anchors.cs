/*
 * Changes one axis of a vector property and leaves the other as it was. The properties hand out
 * Vector2 values, so each method builds a whole new vector and assigns it back instead of writing
 * to a component. Repeating a Set call changes nothing more, while SetRelative calls add up.
 */
namespace Runtime.Extensions;

// Single axes of a rectangle's place and size. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    public static void SetAnchoredPositionX(this UiRect r, float x) => r.AnchoredPosition = r.AnchoredPosition with { X = x };
    public static void SetAnchoredPositionY(this UiRect r, float y) => r.AnchoredPosition = r.AnchoredPosition with { Y = y };
    /// <summary>
    /// The anchored position has only X and Y, so depth goes through the local position.
    /// </summary>
    public static void SetAnchoredPositionZ(this UiRect r, float z) => r.SetLocalPositionZ(z);
    public static void SetRelativeAnchoredPositionX(this UiRect r, float x) => r.AnchoredPosition += new Vector2(x, 0);
    public static void SetRelativeAnchoredPositionY(this UiRect r, float y) => r.AnchoredPosition += new Vector2(0, y);
    public static void SetRelativeAnchoredPositionZ(this UiRect r, float z) => r.SetRelativeLocalPositionZ(z);

    public static void SetOffsetMaxX(this UiRect r, float x) => r.OffsetMax = r.OffsetMax with { X = x };
    public static void SetOffsetMaxY(this UiRect r, float y) => r.OffsetMax = r.OffsetMax with { Y = y };
    /// <summary>
    /// With an OffsetMax of (-20, -8), passing 5 gives (-15, -8).
    /// </summary>
    public static void SetRelativeOffsetMaxX(this UiRect r, float x) => r.OffsetMax += new Vector2(x, 0);
    public static void SetRelativeOffsetMaxY(this UiRect r, float y) => r.OffsetMax += new Vector2(0, y);

    public static void SetOffsetMinX(this UiRect r, float x) => r.OffsetMin = r.OffsetMin with { X = x };
    public static void SetOffsetMinY(this UiRect r, float y) => r.OffsetMin = r.OffsetMin with { Y = y };
    public static void SetRelativeOffsetMinX(this UiRect r, float x) => r.OffsetMin += new Vector2(x, 0);
    public static void SetSetRelativeOffsetMinY(this UiRect r, float y) => r.OffsetMin += new Vector2(0, y);

    /// <summary>
    /// The size delta is measured against the area between the anchors: zero fills that area, and
    /// gives a point only where the anchors coincide.
    /// </summary>
    public static void SetSizeDeltaX(this UiRect r, float x) => r.SizeDelta = r.SizeDelta with { X = x };
    public static void SetSizeDeltaY(this UiRect r, float y) => r.SizeDelta = r.SizeDelta with { Y = y };
    public static void SetRelativeSizeDeltaX(this UiRect r, float x) => r.SizeDelta += new Vector2(x, 0);
    public static void SetRelativeSizeDeltaY(this UiRect r, float y) => r.SizeDelta += new Vector2(0, y);
}
