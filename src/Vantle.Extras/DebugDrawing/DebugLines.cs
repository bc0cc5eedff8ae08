using SkiaSharp;

namespace Vantle;

/// <summary>Shows the lines of <see cref="DebugDraw"/> above the world, seen along z, until their time is over.</summary>
public sealed class DebugLines : Visual
{
    private static readonly PerRun<DebugLines> s_instance = new(() => Scenes.Kept.Add(new SceneObject(nameof(DebugLines)))
        .Add(new DebugLines { SortingLayer = SortingLayers.Names[^1], SortingOrder = short.MaxValue }));
    private static readonly SKPaint s_paint = new() { IsAntialias = true };
    private readonly List<Mark> _marks = [];

    /// <summary>A line, or a solid box between two corners.</summary>
    public readonly record struct Mark(Vector3 From, Vector3 To, Color Color, bool IsBox, int Frame, double Until);

    public static DebugLines Instance => s_instance.Value;
    public IReadOnlyList<Mark> Marks => _marks;
    public override Area Bounds => Camera.Main?.View ?? default;

    /// <summary>A mark without a duration lasts for one frame.</summary>
    public void Add(Vector3 from, Vector3 to, Color color, float duration, bool isBox = false) =>
        _marks.Add(new(from, to, color, isBox, Time.FrameNumber, Time.Now + duration));

    protected override void OnLateFrame() => _marks.RemoveAll(static mark => mark.Frame < Time.FrameNumber && mark.Until <= Time.Now);

    protected override void Draw(DrawContext context)
    {
        s_paint.StrokeWidth = 2 / context.PixelScale;
        foreach (var (from, to, color, isBox, _, _) in _marks)
        {
            s_paint.ColorF = new(color.R, color.G, color.B, color.A);
            if (isBox) context.Canvas.DrawRect(new(from.X, -to.Y, to.X, -from.Y), s_paint);
            else context.Canvas.DrawLine(from.X, -from.Y, to.X, -to.Y, s_paint);
        }
    }
}
