/*
 * Derives new colours from a given one and leaves the colour it was given unchanged.
 */
namespace Vantle;

/// <summary>Changed copies of colours.</summary>
public static class ColorExtension
{
    public static Color SetAlpha(this Color color, float alpha) => color with { A = alpha };
    public static Color Invert(this Color color) => new(1 - color.R, 1 - color.G, 1 - color.B, color.A);
}
