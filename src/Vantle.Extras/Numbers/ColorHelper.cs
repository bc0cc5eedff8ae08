/*
 * Holds named colours and converts between Color, hex text and a packed 32-bit integer. Hex text
 * is read by Color.TryParse, with "0x" first rewritten to "#". In the other direction a colour is
 * packed by ColorToInt, and ToHex then prints the upper three bytes. The packed layout is shared
 * by ColorToInt, IntToColor and ToHex, so they must change together.
 */
namespace Vantle;

/// <summary>Colours as designers write them.</summary>
public static class ColorHelper
{
    public static readonly Color LightAzure = "#92cbf1";
    public static readonly Color LightBrown = "#d3b683";
    public static readonly Color LightLime = "#aefd6c";
    public static readonly Color LightGold = "#fddc5c";
    public static readonly Color LightPurple = "#bf77f6";
    public static readonly Color LightYellow = "#fffe7a";
    public static readonly Color DarkBlueGray = "#666699";
    public static readonly Color DarkBrown = "#654321";
    public static readonly Color DarkByzantium = "#5D3954";
    public static readonly Color DarkCornflowerBlue = "#26428B";
    public static readonly Color DarkCyan = "#008B8B";
    public static readonly Color DarkElectricBlue = "#536878";
    public static readonly Color DarkGreen = "#013220";
    public static readonly Color DarkGreenX11 = "#006400";
    public static readonly Color DarkJungleGreen = "#1A2421";
    public static readonly Color DarkKhaki = "#BDB76B";
    public static readonly Color DarkLava = "#483C32";
    public static readonly Color DarkLiver = "#534B4F";
    public static readonly Color DarkLiverHorses = "#543D37";
    public static readonly Color DarkMagenta = "#8B008B";
    public static readonly Color DarkMossGreen = "#4A5D23";
    public static readonly Color DarkOliveGreen = "#556B2F";
    public static readonly Color DarkOrange = "#FF8C00";
    public static readonly Color DarkOrchid = "#9932CC";
    public static readonly Color DarkPastelGreen = "#03C03C";
    public static readonly Color DarkPurple = "#301934";
    public static readonly Color DarkRed = "#8B0000";
    public static readonly Color DarkSalmon = "#E9967A";
    public static readonly Color DarkSeaGreen = "#8FBC8F";
    public static readonly Color DarkSienna = "#3C1414";
    public static readonly Color DarkSkyBlue = "#8CBED6";
    public static readonly Color DarkSlateBlue = "#483D8B";
    public static readonly Color DarkSlateGray = "#2F4F4F";
    public static readonly Color DarkSpringGreen = "#177245";

    /// <summary>Parses hex digits after "#", "0x" or no prefix. Anything else gives a fully transparent colour.</summary>
    public static Color HexToColor(string? pHex) =>
        !string.IsNullOrEmpty(pHex) && Color.TryParse(pHex.StartsWith("0x") ? "#" + pHex[2..] : pHex, out var color) ? color : Color.Clear;

    /// <summary>
    /// Shifting by 8 drops the alpha byte, so transparency is lost. The shift copies the sign bit
    /// when red is 128 or more, and the 24-bit mask in DecimalToHex24 removes those copies: pure
    /// red packs to FF000000, shifts to FFFF0000 and prints as #FF0000.
    /// </summary>
    public static string ToHex(Color pColor) => "#" + MathHelper.DecimalToHex24(ColorToInt(pColor.WithAlpha(0)) >> 8);

    /// <summary>Packs the channels as RGBA, red in the highest byte.</summary>
    public static int ColorToInt(Color c) => ByteOf(c.R) << 24 | ByteOf(c.G) << 16 | ByteOf(c.B) << 8 | ByteOf(c.A);
    /// <summary>
    /// Red needs the unsigned shift, or a value of 128 and above would come out negative; the mask
    /// does the same job for the other channels.
    /// </summary>
    public static Color IntToColor(int val) =>
        new((val >>> 24) / 255f, (val >> 16 & 255) / 255f, (val >> 8 & 255) / 255f, (val & 255) / 255f);

    /// <summary>
    /// Clamping first keeps a channel within its 8 bits, so it cannot spill into its neighbour when
    /// packed. A channel of 0.5 becomes 127.5 and rounds to 128.
    /// </summary>
    private static int ByteOf(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
