namespace Vantle;

/// <summary>Colours as designers write them.</summary>
public static class ColorHelper
{
    /// <summary>Parses hex digits after "#", "0x" or no prefix. Anything else gives a fully transparent colour.</summary>
    public static Color HexToColor(string? pHex) =>
        !string.IsNullOrEmpty(pHex) && Color.TryParse(pHex.StartsWith("0x") ? pHex[2..] : pHex, out var color) ? color : Color.Clear;
}
