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

    private static SKPath MakeFan()
    {
        using var fan = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            var middle = i * 360f / Count;
            fan.MoveTo(0, 0);
            fan.LineTo(On(middle - HalfWidth));
            fan.LineTo(On(middle + HalfWidth));
            fan.Close();
        }
        return fan.Detach();

        static SKPoint On(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));
    }

    protected internal override void Draw(DrawContext context)
    {
        if (Time.UnscaledNow < _shownAt || !context.Sees(Rect.LocalArea.Turned())) return;
        var canvas = context.Canvas;
        var saved = context.Canvas.Save();
        var grown = MathF.Min(1, (float)(Time.UnscaledNow - _shownAt) / GrowSeconds);
        var turn = (float)(Time.UnscaledNow * DegreesPerSecond % 360);
        var middle = Rect.LocalArea.Center;
        var radius = Rect.Size.Length() / 2 * MathF.Max(.01f, grown * (2 - grown));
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
