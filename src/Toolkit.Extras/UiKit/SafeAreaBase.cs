namespace Flintwick.UiKit;

/// <summary>The base of components that fit their rectangle to the safe area. It fits once, at the start.</summary>
public abstract class SafeAreaBase : Component, INeedsRect, ISafeAreaUpdatable
{
    protected UiRect RectT => Rect;

    /// <summary>Shrinks the rectangle to a point in the middle of its parent, unrotated and unscaled.</summary>
    public virtual void ResetRect()
    {
        RectT.Anchor = new(.5f);
        RectT.Pivot = new(.5f);
        RectT.SizeDelta = Vector2.Zero;
        RectT.AnchoredPosition = Vector2.Zero;
        RectT.LocalRotation = Quaternion.Identity;
        RectT.LocalScale = Vector3.One;
    }

    public virtual void UpdateRect() => UpdateRect(Screen.SafeArea, Screen.Width, Screen.Height);

    /// <summary>Fits the rectangle. All measures are screen pixels.</summary>
    protected abstract void UpdateRect(Area safeArea, int width, int height);

    protected override void OnStart() => UpdateRect();
}
