/*
 * Sets one uniform scale on a popup, calculated from the screen or from a viewport according to
 * the mode. ScalePopup runs on enabling and again in any late frame in which the input size
 * differs from the one it last noted. Changing only the limits or the reference resolution does
 * not alter that size, so call ScalePopup afterwards.
 */
namespace Runtime.Utilities;

/// <summary>Scales a popup to match the screen's resolution, or to fit into its parent.</summary>
public sealed class LocalPopupScaler : Component, INeedsRect
{
    public enum Mode_ { ScreenMatch, FitParent }

    public Mode_ mode;
    public Vector2 referenceResolution = new(1920, 1080);
    /// <summary>0 follows the screen's width, 1 its height.</summary>
    public float matchWidthOrHeight = .5f;
    /// <summary>The rectangle to fit into; null takes the parent.</summary>
    public UiRect? viewport;
    /// <summary>The size to fit; zero takes the object's own.</summary>
    public Vector2 designSize;
    public bool fitWidth = true, fitHeight = true;
    public float minScale = .5f, maxScale = 1;
    public float targetScale = 1;

    private Vector2 m_lastInputSize;

    public UiRect RectTransform => Rect;
    public UiRect? Viewport => viewport ?? Transform.Parent as UiRect;

    public Vector2 ContentSize() => designSize is { X: > 0, Y: > 0 } ? designSize : Rect.Size;

    /// <summary>A size that changes whenever the scale has to.</summary>
    public Vector2 CurrentInputSize() => mode == Mode_.ScreenMatch ? Screen.Size : ContentSize() + (Viewport?.Size ?? Vector2.Zero);

    public void ScalePopup()
    {
        // Noted before the scale is checked, so that a rejected input is not tried again, with its
        // warning, in each frame.
        m_lastInputSize = CurrentInputSize();
        var scale = mode == Mode_.ScreenMatch ? CalcScreenMatchScale() : CalcFitParentScale();
        // A screen or viewport without a size can give such a scale; the popup then keeps its
        // present one.
        if (scale <= 0 || !float.IsFinite(scale)) return;
        targetScale = scale;
        if (!Near.Equal(Transform.LocalScale.X, scale)) Transform.LocalScale = new(scale);
    }

    public float CalcScreenMatchScale()
    {
        if (referenceResolution is not { X: > 0, Y: > 0 }) return KeepScale("has an invalid reference resolution.");
        var ratio = Screen.Size / referenceResolution;
        // Blends by ratio, not by sum: a 3840 x 1080 screen against 1920 x 1080 gives 2 and 1, and
        // a match of .5 yields about 1.41. minScale and maxScale play no part here.
        return Quendle.Math.Eerp(ratio.X, ratio.Y, Math.Clamp(matchWidthOrHeight, 0, 1));
    }

    public float CalcFitParentScale()
    {
        if (Viewport is not { } view) return KeepScale("has no viewport to fit into.");
        var content = ContentSize();
        var scale = maxScale;
        if (fitWidth && content.X > 0) scale = MathF.Min(scale, view.Width / content.X);
        if (fitHeight && content.Y > 0) scale = MathF.Min(scale, view.Height / content.Y);
        // Content of 1000 x 1000 in a 600 x 900 view gives .6; in a view 300 wide, .3 is raised to
        // a minScale of .5 and the content overflows. The inner Min keeps Clamp from throwing when
        // minScale exceeds maxScale.
        return Math.Clamp(scale, MathF.Min(minScale, maxScale), maxScale);
    }

    protected override void OnEnabled() => ScalePopup();

    protected override void OnLateFrame()
    {
        if (!Near.Equal(CurrentInputSize(), m_lastInputSize)) ScalePopup();
    }

    private float KeepScale(string reason)
    {
        Log.Warning($"[LocalPopupScaler] {Name} {reason}");
        return targetScale;
    }
}
