using SkiaSharp;

namespace Engine;

internal static class SkiaConversions
{
    /// <summary>The same rectangle with y pointing down, for drawing.</summary>
    public static SKRect Turned(this Area a) => new(a.X, -a.Y - a.Height, a.X + a.Width, -a.Y);
    public static SKColor ToSkia(this Color c) => new(Color.Byte(c.R), Color.Byte(c.G), Color.Byte(c.B), Color.Byte(c.A));
}
