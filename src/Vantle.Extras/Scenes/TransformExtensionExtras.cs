/*
 * Edits vectors, transforms and UI rectangles one axis at a time, walks and sorts child
 * transforms, and turns pivots and anchors into corners, boxes and new layouts. The vector helpers
 * return changed copies, while the transform helpers write to their object through Placed,
 * PlacedLocally or Scaled and return it for chaining. Rectangle corners come from a position, a
 * pivot and a size. The anchor adjustments read the old geometry first, then split it with ShareOf
 * and RestOf into what anchors can hold and what must stay an offset. The only state is the pivot
 * table, whose order must match UIPivot.
 */
namespace Vantle;

/// <summary>Edits of single axes, and corners, pivots and anchors of rectangles.</summary>
public static class TransformExtensionExtras
{
    // In the order of UIPivot.
    private static readonly Vector2[] s_pivots = [new(.5f, 0), new(.5f, 1), new(0, 1), new(0, 0), new(1, 1), new(1, 0), new(.5f, .5f)];

    /// <summary>
    /// Vectors are values, so the argument stays as it was and the caller must use the result.
    /// </summary>
    public static Vector3 AddX(this Vector3 pVector, float pValue) => pVector with { X = pVector.X + pValue };
    public static Vector3 AddY(this Vector3 pVector, float pValue) => pVector with { Y = pVector.Y + pValue };
    public static Vector3 SetY(this Vector3 pVector, float pValue) => pVector with { Y = pValue };

    /// <summary>The rectangle as seen from its anchor, unscaled.</summary>
    public static Area Bounds(this UiRect rect)
    {
        // The pivot is a share of the size: position (10, 0), pivot (.5, .5) and size (100, 40)
        // give corners (-40, -20) and (60, 20).
        var botLeft = rect.AnchoredPosition - rect.Pivot * rect.Size;
        return Area.FromCorners(botLeft, botLeft + rect.Size);
    }

    /// <summary>The place for the parent at which its child stands in the middle.</summary>
    public static Vector2 CovertAnchoredPosFromChildToParent(this UiRect pChildRect, UiRect pParentRect) =>
        CovertAnchoredPosFromChildToParent(pChildRect.AnchoredPosition, pChildRect.AnchorMax, pParentRect);

    // Single axes of vectors and transforms, and a transform's children.

    public static Vector3 Add(this Vector3 pVector, Vector3 pValue) => pVector + pValue;
    public static Vector3 AddZ(this Vector3 pVector, float pValue) => pVector with { Z = pVector.Z + pValue };
    public static Vector3 SetX(this Vector3 pVector, float pValue) => pVector with { X = pValue };
    public static Vector3 SetZ(this Vector3 pVector, float pValue) => pVector with { Z = pValue };
    public static Vector2 ToVector2(this Vector3 pVector) => pVector.XY();
    /// <summary>
    /// Widens to a Vector3 first, so the result is no longer a Vector2.
    /// </summary>
    public static Vector3 AddX(this Vector2 pVector, float pValue) => pVector.WithZ().AddX(pValue);
    public static Vector3 AddY(this Vector2 pVector, float pValue) => pVector.WithZ().AddY(pValue);

    /// <summary>
    /// Changing one axis means copying the whole vector, replacing the axis and assigning it back,
    /// which is why these setters end in Placed, PlacedLocally or Scaled.
    /// </summary>
    public static Transform SetPosX(this Transform t, float x) => t.Placed(t.Position with { X = x });
    public static Transform SetPosY(this Transform t, float y) => t.Placed(t.Position with { Y = y });
    public static Transform SetPosZ(this Transform t, float z) => t.Placed(t.Position with { Z = z });
    public static Transform AddPosX(this Transform t, float x) => t.Placed(t.Position.AddX(x));
    public static Transform AddPosY(this Transform t, float y) => t.Placed(t.Position.AddY(y));
    public static Transform AddPosZ(this Transform t, float z) => t.Placed(t.Position.AddZ(z));
    public static Transform SetLocalPosX(this Transform t, float x) => t.PlacedLocally(t.LocalPosition with { X = x });
    public static Transform SetLocalPosY(this Transform t, float y) => t.PlacedLocally(t.LocalPosition with { Y = y });
    public static Transform SetLocalPosZ(this Transform t, float z) => t.PlacedLocally(t.LocalPosition with { Z = z });
    public static Transform SetScaleX(this Transform t, float x) => t.Scaled(t.LocalScale with { X = x });
    public static Transform SetScaleY(this Transform t, float y) => t.Scaled(t.LocalScale with { Y = y });
    public static Transform SetScaleZ(this Transform t, float z) => t.Scaled(t.LocalScale with { Z = z });
    /// <summary>
    /// Turns the current sign round, so a second call undoes the first. The overload with a
    /// direction can be repeated without further effect.
    /// </summary>
    public static Transform FlipX(this Transform t) => t.SetScaleX(-t.LocalScale.X);
    public static Transform FlipY(this Transform t) => t.SetScaleY(-t.LocalScale.Y);
    /// <summary>
    /// Keeps the scale's magnitude and takes only the sign from the direction. Zero counts as
    /// negative: a scale of -2 becomes 2 for direction 1, and stays -2 for direction 0.
    /// </summary>
    public static Transform FlipX(this Transform t, int direction) => t.SetScaleX(MathF.CopySign(t.LocalScale.X, direction >= 1 ? 1 : -1));
    public static Transform FlipY(this Transform t, int direction) => t.SetScaleY(MathF.CopySign(t.LocalScale.Y, direction >= 1 ? 1 : -1));

    /// <summary>
    /// Works on local values, so the transform ends up at its parent's origin with its parent's
    /// rotation, not at the world's.
    /// </summary>
    public static Transform Reset(this Transform t)
    {
        t.LocalRotation = Quaternion.Identity;
        return t.PlacedLocally(Vector3.Zero).Scaled(Vector3.One);
    }

    /// <summary>Turns about the vertical axis to face a direction, whose y is ignored.</summary>
    public static Transform LookAtDirection(this Transform t, Vector3 pDirection)
    {
        // Without x and z there is no heading, so the old rotation stays. Otherwise all three
        // angles are replaced, and any tilt about the other two axes is lost.
        if (pDirection is not { X: 0, Z: 0 }) t.Euler = new(0, MathHelper.AtanDeg(pDirection.X, pDirection.Z), 0);
        return t;
    }

    public static List<Transform> GetChildren(this Transform t) => [.. t.Owner.Children.Select(static child => child.Transform)];
    /// <summary>
    /// A root has depth 0, its child 1, its grandchild 2.
    /// </summary>
    public static int HierarchyDeep(this Transform pTransform) => pTransform.Parent is { } parent ? parent.HierarchyDeep() + 1 : 0;

    /// <summary>Orders the direct children by rising keys.</summary>
    public static Transform Sort(this Transform t, Func<Transform, IComparable> sortFunction)
    {
        // Moving the children to the end one by one, lowest key first, leaves them in rising
        // order. GetChildren gives a separate list, so the moves don't disturb the loop, and
        // OrderBy is stable, so children with equal keys keep their order.
        foreach (var child in t.GetChildren().OrderBy(sortFunction)) child.Owner.SetAsLastSibling();
        return t;
    }

    /// <summary>The transform and all below it, breadth first. Children are read when the walk moves past their parent.</summary>
    public static IEnumerable<Transform> GetAllChildren(this Transform t)
    {
        var waiting = new Queue<Transform>([t]);
        while (waiting.TryDequeue(out var next))
        {
            // Yielding before the children are queued lets the caller add or remove children of
            // this transform and have the walk follow the change.
            yield return next;
            foreach (var child in next.Owner.Children) waiting.Enqueue(child.Transform);
        }
    }

    private static Transform Placed(this Transform t, Vector3 position)
    {
        t.Position = position;
        return t;
    }

    private static Transform PlacedLocally(this Transform t, Vector3 position)
    {
        t.LocalPosition = position;
        return t;
    }

    private static Transform Scaled(this Transform t, Vector3 scale)
    {
        t.LocalScale = scale;
        return t;
    }

    // Corners, pivots and anchors of rectangles.

    public static void SetY(this UiRect rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static UiRect SetAnchoredPosX(this UiRect rect, float x)
    {
        rect.SetX(x);
        return rect;
    }

    public static Vector2 BotLeftWithPivot(this UiRect rect, Vector2 pivot) => rect.LocalPosition.XY() - pivot * rect.Size;
    /// <summary>
    /// Taking 1 from the pivot's x adds one width after the subtraction: with pivot .5 and width
    /// 100, the corner is 50 to the right of the position. The top corners do the same with y.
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
    /// Negates the child's way from the parent's pivot. With parent width 200, pivot .5, child
    /// anchor 1 and child x -30, the child stands at 100 - 30 = 70, so the result is -70.
    /// </summary>
    public static Vector2 CovertAnchoredPosFromChildToParent(Vector2 pChildAnchoredPos, Vector2 pChildAnchorMax, UiRect pParentRect) =>
        pParentRect.Size * (pParentRect.Pivot - pChildAnchorMax) - pChildAnchoredPos;

    /// <summary>
    /// Needs a main camera: the null-forgiving mark only silences the compiler and checks nothing
    /// at run time.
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
        // NaN marks an axis whose anchors differ. It equals no constant, so below it can match
        // only a discard. The comparisons are exact, without tolerance.
        var x = rect.AnchorMin.X == rect.AnchorMax.X ? rect.AnchorMin.X : float.NaN;
        var y = rect.AnchorMin.Y == rect.AnchorMax.Y ? rect.AnchorMin.Y : float.NaN;
        // The corners must come before the edges, since (_, 0) would also take (0, 0). Anchors
        // from (0, 0) to (1, 0) give (NaN, 0) and so Bot. Pairs that fit no case, such as (.3,
        // .3), also end as Stretch.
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
        // An undefined value would index past the end of the pivot table.
        if (pRect == null || !Enum.IsDefined(pivot)) return;
        // Must be worked out while the old pivot is still set. For size (100, 40), going from the
        // centre to Bot shifts the position by (0, -20), onto the lower edge.
        var place = pRect.LocalPosition + (pRect.Size * (s_pivots[(int)pivot] - pRect.Pivot)).WithZ();
        pRect.Pivot = s_pivots[(int)pivot];
        pRect.LocalPosition = place;
    }

    /// <summary>Place and size stay. Along an axis on which the parent has no length, the anchors stay too.</summary>
    public static void AdjustAnchorsToCorners(this UiRect? rectTransform)
    {
        if (rectTransform?.Parent is not UiRect parent) return;
        // Both offsets are read before any anchor moves, because they are measured from the old
        // anchors.
        var min = rectTransform.OffsetMin;
        var max = rectTransform.OffsetMax;
        // With parent width 200, both anchors at .5 and offsets -50 and 50, the anchors become .25
        // and .75 and the offsets 0.
        rectTransform.AnchorMin += ShareOf(parent, min);
        rectTransform.AnchorMax += ShareOf(parent, max);
        rectTransform.OffsetMin = RestOf(parent, min);
        rectTransform.OffsetMax = RestOf(parent, max);
    }

    public static void AdjustAnchorsToPivot(this UiRect? rectTransform)
    {
        if (rectTransform?.Parent is not UiRect parent) return;
        // Saved first, because the size of a stretched rectangle depends on the distance between
        // its anchors, which the next step closes.
        var size = rectTransform.Size;
        // The way from the lower left anchor to the pivot: with parent width 200, AnchorMin 0,
        // offset 20, size 100 and pivot .5 it is 70, so the anchor lands at .35. On an axis where
        // the parent has no length, both anchors fall on AnchorMin.
        rectTransform.Anchor = rectTransform.AnchorMin + ShareOf(parent, rectTransform.Pivot * size + rectTransform.OffsetMin);
        rectTransform.AnchoredPosition = RestOf(parent, rectTransform.AnchoredPosition);
        // Once the anchors coincide, SizeDelta is the full size, so this restores the saved one.
        rectTransform.SizeDelta = size;
    }

    /// <summary>The part of a way that anchors can express, as a share of the parent's size.</summary>
    private static Vector2 ShareOf(UiRect parent, Vector2 way) =>
        new(parent.Width == 0 ? 0 : way.X / parent.Width, parent.Height == 0 ? 0 : way.Y / parent.Height);

    /// <summary>The other part.</summary>
    private static Vector2 RestOf(UiRect parent, Vector2 way) => new(parent.Width == 0 ? way.X : 0, parent.Height == 0 ? way.Y : 0);
}

/// <summary>The usual pivots of a rectangle.</summary>
public enum UIPivot { Bot, Top, TopLeft, BotLeft, TopRight, BotRight, Center }
