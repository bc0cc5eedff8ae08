namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Colour arithmetic that stays within 0 and 1, and hex texts.</summary>
public static class ColorExtensions
{
    public static Color Blend(this Color self, Color target, float ratio) => Color.Lerp(self, target, Unit(ratio));
    public static Color Clamp01(this Color self) => new(Unit(self.R), Unit(self.G), Unit(self.B), Unit(self.A));
    public static Color Add(this Color self, Color other) => (self + other).Clamp01();
    public static Color Subtract(this Color self, Color other) => (self + other * -1).Clamp01();
    public static Color Invert(this Color self) => new(1 - self.R, 1 - self.G, 1 - self.B, self.A);

    /// <summary>Throws for a text that is no hex colour.</summary>
    public static Color ToColor(this string hex) =>
        Color.TryParse(hex, out var color) ? color : throw new ArgumentException("Invalid hex color string: " + hex);

    /// <summary>Eight hex digits, RRGGBBAA.</summary>
    public static string ToHex(Color color) => color.ToHex(withAlpha: true).TrimStart('#');

    private static float Unit(float value) => Math.Clamp(value, 0, 1);
}
