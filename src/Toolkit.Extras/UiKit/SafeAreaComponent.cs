namespace Flintwick.UiKit;

/// <summary>
/// Puts the chosen sides of its rectangle on the safe area; its parent must cover the screen. It fits only when asked to,
/// usually by a <see cref="RuntimeSafeAreaUpdater"/>.
/// </summary>
public sealed class SafeAreaComponent : SafeAreaBase
{
    [Flags]
    public enum EPadding { Top = 1, Bottom = 2, Left = 4, Right = 8 }

    /// <summary>The sides that follow the safe area. The others stay on the parent's edge.</summary>
    public EPadding Padding { get; set; } = (EPadding)(-1);

    public override void ResetRect()
    {
        base.ResetRect();
        RectT.Fill();
    }

    public void BannerHeightOnOnValueChanged(float height) => UpdateRect();

    protected override void OnStart() { }

    protected override void UpdateRect(Area safeArea, int width, int height)
    {
        var screen = new Vector2(width, height);
        if (Quendle.Math.Approximately(safeArea.Size, screen))
        {
            ResetRect();
            return;
        }
        var min = safeArea.Min / screen;
        var max = safeArea.Max / screen;
        RectT.AnchorMin = new(Padding.HasFlag(EPadding.Left) ? min.X : 0, Padding.HasFlag(EPadding.Bottom) ? min.Y : 0);
        RectT.AnchorMax = new(Padding.HasFlag(EPadding.Right) ? max.X : 1, Padding.HasFlag(EPadding.Top) ? max.Y : 1);
        RectT.AnchoredPosition = Vector2.Zero;
        RectT.SizeDelta = Vector2.Zero;
    }
}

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
