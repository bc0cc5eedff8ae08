namespace Engine;

/// <summary>
/// Factories for interface trees. Each returns the component that matters (a picture's image, a text's label), so that one line can
/// keep it in a field, place it and pass it to <see cref="With"/>.
/// </summary>
public static class Ui
{
    /// <summary>An object with a size, in the middle of its parent until it is placed. One without a size fills its parent.</summary>
    public static SceneObject Box(string name, float width = 0, float height = 0)
    {
        var box = new SceneObject(name);
        if (width == 0 && height == 0) return box.Fill();
        box.Rect.SizeDelta = new(width, height);
        return box;
    }

    /// <summary>
    /// An object around one component, for those with settings: <c>Ui.Box(new Image("rays") { Color = glow }, 900, 900)</c>.
    /// </summary>
    public static T Box<T>(T part, float width = 0, float height = 0) where T : Component
    {
        Box(typeof(T).Name, width, height).Add(part);
        return part;
    }

    /// <summary>A picture that lets taps through; with a width alone it keeps its proportions, with none its own size.</summary>
    public static Image Picture(string art, float width = 0, float height = 0)
    {
        var image = new Image(art) { CatchesPointer = false };
        var size = image.Sprite!.Size;
        if (width == 0) width = height == 0 ? size.X : size.X * height / size.Y;
        if (height == 0) height = size.Y * width / size.X;
        return Box(image, width, height).Named(art);
    }

    /// <summary>A square for a picture that is set later, and keeps its proportions. It lets taps through.</summary>
    public static Image Icon(float side) => Box(new Image { KeepAspect = true, CatchesPointer = false }, side, side).Named("Icon");

    /// <summary>A picture that is repeated over its rectangle and lets taps through.</summary>
    public static Image Tiles(string art, float width = 0, float height = 0) =>
        Box(new Image(art) { Kind = ImageKind.Tiled, CatchesPointer = false }, width, height);

    /// <summary>A rectangle of one colour that lets taps through.</summary>
    public static Image Block(Color color, float width = 0, float height = 0) =>
        Box(new Image { Color = color, CatchesPointer = false }, width, height);

    /// <summary>A point from which particles come.</summary>
    public static UiParticles Particles(ParticleStyle style) => Box(new UiParticles(style), 1, 1);

    /// <summary>A line of text over the whole width of its parent; longer ones shrink, then wrap.</summary>
    public static Label Text(string text, float size = 40, TextStyle? style = null)
    {
        var label = new Label { Text = text, FontSize = size, Style = style ?? TextStyle.Label };
        return Box(label, 1, MathF.Ceiling(size * 1.3f)).FillWidth().Named("Text");
    }

    /// <summary>Things side by side, as wide as they are together.</summary>
    public static SceneObject Row(string name, float spacing = 0) =>
        Box(name, 1, 1).With(new RowLayout { Spacing = spacing }, new FitContent());

    /// <summary>Things below each other, as high as they are together.</summary>
    public static SceneObject Column(string name, float spacing = 0) =>
        Box(name, 1, 1).With(new ColumnLayout { Spacing = spacing }, new FitContent());

    /// <summary>A scroll view of this size. Its content starts at the top, or at the left.</summary>
    public static ScrollView Scroll(SceneObject content, float width, float height, bool horizontal = false)
    {
        var view = new ScrollView
        {
            Content = (horizontal ? content.Left() : content.Top()).Rect,
            Horizontal = horizontal,
            Vertical = !horizontal,
        };
        Box("Scroll", width, height).With(view, new ClipRect(), new Image { Color = Color.Clear }, content);
        return view;
    }

    /// <summary>The root of a screen, over the whole window. Higher orders lie above lower ones.</summary>
    public static SceneObject Screen(string name, int order = 0) => new(name) { new Canvas { SortingOrder = order } };

    /// <summary>
    /// Adds components and children to an object. A component that already has an object brings that along as a child. Null is skipped,
    /// for parts that only some players see.
    /// </summary>
    public static SceneObject With(this SceneObject o, params ReadOnlySpan<UiPart> parts)
    {
        foreach (var part in parts)
        {
            if (part.Child is { } child) o.Add(child);
            else if (part.Component is { } component) o.Add(component);
        }
        return o;
    }
}
