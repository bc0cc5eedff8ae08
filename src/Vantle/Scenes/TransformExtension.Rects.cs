/*
 * Computes where the corners of a rectangle lie and changes its pivot or anchors without moving
 * it. Several corner methods rest on BotLeftWithPivot, which subtracts pivot times size from the
 * local position. RefreshPivot, AdjustAnchorsToCorners and AdjustAnchorsToPivot read the present
 * place first and write the new values afterwards, so the order of their steps matters.
 */
namespace Vantle;

// Corners, pivots and anchors of rectangles.
public static partial class TransformExtension
{
    // In the order of UIPivot.
    private static readonly Vector2[] s_pivots = [new(.5f, 0), new(.5f, 1), new(0, 1), new(0, 0), new(1, 1), new(1, 0), new(.5f, .5f)];

    public static void SetX(this UiRect rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    public static void SetY(this UiRect rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static UiRect SetAnchoredPosX(this UiRect rect, float x)
    {
        rect.SetX(x);
        return rect;
    }

    /// <summary>
    /// Position (100, 50), size (40, 20) and pivot (.5, .5) give (80, 40). The pivot passed in is
    /// used in place of the rectangle's own.
    /// </summary>
    public static Vector2 BotLeftWithPivot(this UiRect rect, Vector2 pivot) => rect.LocalPosition.XY() - pivot * rect.Size;
    /// <summary>
    /// Lowering the pivot by one on x adds one width: (80, 40) becomes (120, 40). The top corners
    /// use the same step on y.
    /// </summary>
    public static Vector2 BotRightWithPivot(this UiRect rect, Vector2 pivot) => rect.BotLeftWithPivot(pivot - Vector2.UnitX);
    public static Vector2 TopLeftWithPivot(this UiRect rect, Vector2 pivot) => rect.BotLeftWithPivot(pivot - Vector2.UnitY);
    public static Vector2 TopRightWithPivot(this UiRect rect, Vector2 pivot) => rect.BotLeftWithPivot(pivot - Vector2.One);
    public static Vector2 TopLeft(this UiRect rect) => rect.TopLeftWithPivot(rect.Pivot);
    public static Vector2 BotRight(this UiRect rect) => rect.BotRightWithPivot(rect.Pivot);
    public static Vector2 BotLeft(this UiRect rect, Vector2 pAnchor) => rect.Bounds().Min + rect.Size * (rect.AnchorMin - pAnchor);
    public static Vector2 BotRight(this UiRect rect, Vector2 pAnchor) => rect.BotLeft(pAnchor) + new Vector2(rect.Size.X, 0);
    public static Vector2 Center(this UiRect rect) => rect.Bounds().Center;

    /// <summary>The box around the rectangles and their parent's origin.</summary>
    public static Area GetBounds(this List<UiRect> pItems) =>
        pItems.Aggregate(default(Area), static (box, item) => box.Join(Area.FromCorners(item.BotLeft(), item.TopRight())));

    /// <summary>
    /// Negates the child's offset from the parent's pivot, for a child whose anchors coincide. In a
    /// parent of 200 by 100 with pivot (.5, .5), a child at (-10, -10) from anchor (1, 1) gives
    /// (-90, -40).
    /// </summary>
    public static Vector2 CovertAnchoredPosFromChildToParent(Vector2 pChildAnchoredPos, Vector2 pChildAnchorMax, UiRect pParentRect) =>
        pParentRect.Size * (pParentRect.Pivot - pChildAnchorMax) - pChildAnchoredPos;

    /// <summary>
    /// Needs a main camera. A point at (.75, .5) of its view lands at (200, 0) on a canvas of 800
    /// by 600.
    /// </summary>
    public static Vector3 WorldToCanvasPoint(this UiRect mainCanvas, Vector3 worldPos) =>
        Camera.Main!.WorldPointToCanvasPoint(worldPos, mainCanvas);

    /// <summary>The four corners of a rectangle on an overlay canvas, clockwise from the lower left.</summary>
    public static List<Vector2> GetScreenCoordinateOfUIRect(this UiRect rt)
    {
        var corners = new Vector3[4];
        rt.GetWorldCorners(corners);
        return [.. corners.Select(static corner => corner.XY())];
    }

    public static AnchorType GetAnchorType(this UiRect rect)
    {
        // NaN marks an axis whose two anchors differ. It equals none of the numbers below, so only
        // a discard accepts it.
        var x = rect.AnchorMin.X == rect.AnchorMax.X ? rect.AnchorMin.X : float.NaN;
        var y = rect.AnchorMin.Y == rect.AnchorMax.Y ? rect.AnchorMin.Y : float.NaN;
        // The corners come before the edges, since (_, 0) would fit (0, 0) as well. Anchors from
        // (0, 0) to (1, 0) give (NaN, 0) and so Bot.
        return (x, y) switch
        {
            (0, 0) => AnchorType.BotLeft,
            (1, 0) => AnchorType.BotRight,
            (1, 1) => AnchorType.TopRight,
            (0, 1) => AnchorType.TopLeft,
            (.5f, .5f) => AnchorType.Center,
            (_, 0) => AnchorType.Bot,
            (0, _) => AnchorType.Left,
            (1, _) => AnchorType.Right,
            (_, 1) => AnchorType.Top,
            _ => AnchorType.Stretch,
        };
    }

    /// <summary>Moves the pivot and keeps the rectangle in its place.</summary>
    public static void RefreshPivot(this UiRect? pRect, UIPivot pivot)
    {
        // The pivot's number is an index into s_pivots, so an undefined value must stop here.
        if (pRect == null || !Enum.IsDefined(pivot)) return;
        // Computed while the old pivot is still set. Going from (.5, .5) to BotLeft with size
        // (100, 50) shifts the position by (-50, -25), and the lower left corner stays put.
        var place = pRect.LocalPosition + (pRect.Size * (s_pivots[(int)pivot] - pRect.Pivot)).WithZ();
        pRect.Pivot = s_pivots[(int)pivot];
        pRect.LocalPosition = place;
    }

    public static void AdjustAnchorsToCorners(this UiRect? rectTransform)
    {
        if (rectTransform?.Parent is not UiRect parent) return;
        // Dividing by the parent's size, which must not be zero, turns an offset into an anchor
        // fraction: OffsetMin (20, 10) in a parent of 200 by 100 raises AnchorMin by (.1, .1). The
        // offsets can be cleared only after this.
        rectTransform.AnchorMin += rectTransform.OffsetMin / parent.Size;
        rectTransform.AnchorMax += rectTransform.OffsetMax / parent.Size;
        rectTransform.OffsetMin = Vector2.Zero;
        rectTransform.OffsetMax = Vector2.Zero;
    }

    public static void AdjustAnchorsToPivot(this UiRect? rectTransform)
    {
        if (rectTransform?.Parent is not UiRect parent) return;
        // Read before the anchors change, because the size is restored from it at the end.
        var size = rectTransform.Size;
        // With AnchorMin (0, 0), OffsetMin (20, 10), size (40, 20) and pivot (.5, .5) in a parent
        // of 200 by 100, the anchor becomes (.2, .2).
        rectTransform.Anchor = rectTransform.AnchorMin + (rectTransform.Pivot * size + rectTransform.OffsetMin) / parent.Size;
        rectTransform.AnchoredPosition = Vector2.Zero;
        rectTransform.SizeDelta = size;
    }
}
