/*
 * Gives fixed colours a name, so that callers need not repeat their hex strings. Each string is
 * turned into a Color by an implicit conversion that runs once, when the class is initialised. The
 * fields are readonly and cannot be assigned later. If a conversion threw, it would surface as a
 * TypeInitializationException and block the whole class, so a new entry must be a string that
 * Color accepts.
 */
namespace Vantle;

public static partial class ColorHelper
{
    /// <summary>
    /// Read in pairs, the digits are red 0x92 = 146, green 0xcb = 203 and blue 0xf1 = 241.
    /// </summary>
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
    /// <summary>
    /// Not interchangeable with DarkGreenX11: this one is 1, 50, 32 in decimal, the other 0, 100,
    /// 0.
    /// </summary>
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
}
