namespace Vantle;

/// <summary>Colours as designers write them.</summary>
public static partial class ColorHelper
{
    /// <summary>Parses hex digits after "#", "0x" or no prefix. Anything else gives a fully transparent colour.</summary>
    public static Color HexToColor(string? pHex) =>
        !string.IsNullOrEmpty(pHex) && Color.TryParse(pHex.StartsWith("0x") ? pHex[2..] : pHex, out var color) ? color : Color.Clear;

    public static string ToHex(Color pColor) => "#" + MathHelper.DecimalToHex24(ColorToInt(pColor.WithAlpha(0)) >> 8);

    /// <summary>Packs the channels as RGBA, red in the highest byte.</summary>
    public static int ColorToInt(Color c) => ByteOf(c.R) << 24 | ByteOf(c.G) << 16 | ByteOf(c.B) << 8 | ByteOf(c.A);
    public static Color IntToColor(int val) =>
        new((val >>> 24) / 255f, (val >> 16 & 255) / 255f, (val >> 8 & 255) / 255f, (val & 255) / 255f);

    private static int ByteOf(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
