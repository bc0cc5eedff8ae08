namespace Runtime.Extensions;

public static partial class TransformExtensions
{
    /// <summary>The box of a rectangle in its own space; an empty box for a transform that is no rectangle.</summary>
    public static Bounds CalculateRelativeLocalBounds(this Transform transform) =>
        transform is UiRect rect ? Bounds.Of(rect.LocalArea) : default;

    /// <summary>The size delta that gives the rectangle this size between its anchors. Its parent must be a rectangle.</summary>
    public static Vector2 GetSizeDelta(this UiRect rect, in Vector2 size) =>
        size - ((UiRect)rect.Parent!).Size * (rect.AnchorMax - rect.AnchorMin);

    public static void GetSizeDelta(this UiRect rect, in Vector2 size, out Vector2 sizeDelta) => sizeDelta = rect.GetSizeDelta(size);
    public static float GetSizeDeltaX(this UiRect rect, float width) => rect.GetSizeDelta(new Vector2(width, 0)).X;
    public static float GetSizeDeltaY(this UiRect rect, float height) => rect.GetSizeDelta(new Vector2(0, height)).Y;

    /// <summary>Like <see cref="UiRect.Fill"/>, and also resets pivot, depth, rotation and scale.</summary>
    public static void Fill(UiRect rect)
    {
        rect.Pivot = new(.5f);
        rect.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        rect.Rotation = Quaternion.Identity;
        rect.Fill();
    }

    public static void FillWithParent(this UiRect rect, Transform parent, bool worldPositionStatys = true)
    {
        rect.Owner.SetParent(parent.Owner, worldPositionStatys);
        Fill(rect);
    }

    /// <summary>Fits the rectangle to its content now, not at the end of the frame.</summary>
    public static void ManualUpdate(this FitContent fitter) => LayoutQueue.Rebuild(fitter.Rect);

    /// <summary>The position after a round trip from the camera's viewport to the world and back; zero without a camera.</summary>
    public static Vector2 ToWorldPosition(this UiRect rect, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye ? eye.WorldToViewport(eye.ViewportToWorld(rect.Position)).XY() : Vector2.Zero;

    /// <summary>The anchored position that puts the pivot of <paramref name="to"/> over that of <paramref name="from"/>.</summary>
    public static Vector2 ConvertAnchorPos(UiRect from, UiRect to) => WorldPoint.AnchoredOver(to, from);

    /// <summary>The anchored position at which the other rectangle lies over this one.</summary>
    public static Vector2 GetAnchorPosFrom(this UiRect transform, UiRect other) => ConvertAnchorPos(transform, other);
}
