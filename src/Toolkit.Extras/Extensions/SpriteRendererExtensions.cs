namespace Runtime.Extensions;

/// <summary>Single colour channels of sprites and graphics, and colours as hex text. <c>SetAlpha</c> is the framework's.</summary>
public static class SpriteRendererExtensions
{
    public static void SetRed(this ITinted target, float value) => target.Color = target.Color with { R = value };
    public static void SetGreen(this ITinted target, float value) => target.Color = target.Color with { G = value };
    public static void SetBlue(this ITinted target, float value) => target.Color = target.Color with { B = value };
    public static void SetRGB(this ITinted target, float r, float g, float b) => target.Color = new(r, g, b, target.Color.A);

    public static Color ChangeAlpha(this Color color, float a) => color.WithAlpha(a);

    /// <summary>Multiplies all four channels.</summary>
    public static Color Mul(this Color color, float a) => color * a;

    /// <summary>Adds to red, green and blue, without clamping.</summary>
    public static Color Lighten(this Color color, float a) => color + new Color(a, a, a, 0);

    public static string ToHtmlStringRGB(this Color color) => "#{0:X2}{1:X2}{2:X2}".Format(Byte(color.R), Byte(color.G), Byte(color.B));

    public static string ToHtmlStringRGBA(this Color color) =>
        "#{0:X2}{1:X2}{2:X2}{3:X2}".Format(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    /// <summary>Parses hex digits, with or without "#".</summary>
    public static bool TryParseHtmlString(this string text, out Color color) => Color.TryParse(text, out color);

    private static int Byte(float channel) => (int)Math.Clamp(MathF.Round(channel * 255), 0, 255);
}
