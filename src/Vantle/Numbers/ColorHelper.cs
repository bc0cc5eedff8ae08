namespace Vantle;

/// <summary>Colours as designers write them.</summary>
public static class ColorHelper
{
    /// <summary>Reads hex digits with "#", "0x" or nothing before them; anything else is fully transparent.</summary>
    public static Color HexToColor(string? pHex) =>
        !string.IsNullOrEmpty(pHex) && Color.TryParse(pHex.StartsWith("0x") ? pHex[2..] : pHex, out var color) ? color : Color.Clear;
}
