using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that is seen only through beams turning about its middle: light behind a prize. The picture itself stands
/// still, which is many times faster than turning a large one. The beams shoot out when they are shown.
/// </summary>
public sealed class Beams : Image
{
    private const int Count = 12;
    private const float HalfWidth = 8; // degrees
    private const float GrowSeconds = .3f;
    private static readonly SKPath s_fan = MakeFan();

    private double _shownAt;

    public Beams() { }
    public Beams(string art) : base(art) { }

    public float DegreesPerSecond { get; set; } = 30;
    /// <summary>Seconds from being shown to shooting out.</summary>
    public float Delay { get; set; }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        _shownAt = Time.UnscaledNow + Delay;
    }

    /// <summary>Both edges of a beam, in a fan that has turned so far. y points down.</summary>
    private static (Vector2 First, Vector2 Last) EdgesOf(int beam, float turn)
    {
        var middle = turn + beam * 360f / Count;
        return (On(middle - HalfWidth), On(middle + HalfWidth));

        static Vector2 On(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));
    }

    private static SKPath MakeFan()
    {
        using var fan = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            var (first, last) = EdgesOf(i, 0);
            fan.MoveTo(0, 0);
            fan.LineTo(first.X, first.Y);
            fan.LineTo(last.X, last.Y);
            fan.Close();
        }
        return fan.Detach();
    }

    protected internal override void Draw(DrawContext context)
    {
        if (Time.UnscaledNow < _shownAt || !context.Sees(Rect.LocalArea.Turned())) return;
        var turn = (float)(Time.UnscaledNow * DegreesPerSecond % 360);
        var grown = MathF.Min(1, (float)(Time.UnscaledNow - _shownAt) / GrowSeconds);
        var radius = Rect.Size.Length() / 2 * MathF.Max(.01f, grown * (2 - grown));
        if (!TryCut(context, turn, radius)) DrawClipped(context, turn, radius);
    }

    private bool TryCut(DrawContext context, float turn, float radius)
    {
        if (!Visible || Kind != ImageKind.Simple || Sprite is not { Source: { } source, IsSliced: false }) return false;
        if (Tint.Of(Color, context.Alpha, Look) is not { } tint) return true;
        Span<(Vector2, Vector2)> edges = stackalloc (Vector2, Vector2)[Count];
        for (var i = 0; i < Count; i++) edges[i] = EdgesOf(i, turn);
        return context.TryCutBeams(source, Rect.LocalArea.Turned(), tint, edges, radius);
    }

    private void DrawClipped(DrawContext context, float turn, float radius)
    {
        var canvas = context.Canvas;
        var saved = canvas.Save();
        var middle = Rect.LocalArea.Center;
        canvas.Translate(middle.X, -middle.Y);
        canvas.RotateDegrees(turn);
        canvas.Scale(radius);
        canvas.ClipPath(s_fan, SKClipOperation.Intersect, antialias: true);
        canvas.Scale(1 / radius);
        canvas.RotateDegrees(-turn);
        canvas.Translate(-middle.X, middle.Y);
        base.Draw(context);
        canvas.RestoreToCount(saved);
    }
}
