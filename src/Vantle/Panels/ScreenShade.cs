namespace Vantle.UI;

/// <summary>A dark sheet that covers a root's whole screen, also from within a panel that is smaller than the screen or moves.</summary>
internal sealed class ScreenShade : Component, INeedsRect
{
    /// <summary>How far it reaches beyond the root, for safe areas and the rooms of banners end before the screen does.</summary>
    private const float Overhang = 400;

    private UiRect _root = null!;
    private Image _image = null!;

    public float Alpha
    {
        get => _image.Color.A;
        set => _image.SetAlpha(value);
    }

    /// <summary>A clear one, as a child of the root.</summary>
    public static ScreenShade Build(string name, SceneObject root)
    {
        var shade = new ScreenShade { _root = root.Rect, _image = new Image { Color = PanelRoot.DimmerColor.WithAlpha(0) } };
        root.Add(new SceneObject(name) { shade._image, shade });
        shade.Cover();
        return shade;
    }

    public ScreenShade IgnorePointer()
    {
        _image.CatchesPointer = false;
        return this;
    }

    /// <summary>Fits it to the screen again, after it has got another parent.</summary>
    public void Cover()
    {
        if (Owner.Parent is not { Rect: var holder } || holder.WorldScale.X == 0) return;
        var screen = _root.LocalArea;
        var low = holder.ToLocal(_root.ToWorld(new(screen.Min.X, screen.Min.Y - Overhang, 0)));
        var high = holder.ToLocal(_root.ToWorld(new(screen.Max.X, screen.Max.Y + Overhang, 0)));
        var area = holder.LocalArea;
        Transform.LocalScale = Vector3.One;
        Rect.Fill(new Insets(low.X - area.Min.X, low.Y - area.Min.Y, area.Max.X - high.X, area.Max.Y - high.Y));
    }

    protected override void OnLateFrame()
    {
        if (Owner.Parent != _root.Owner) Cover();
    }
}
