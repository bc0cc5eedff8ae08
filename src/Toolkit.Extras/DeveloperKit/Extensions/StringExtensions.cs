/*
 * Each method returns a new string with the text between an opening and a closing tag, so calls
 * can be chained and the last one gives the outermost tag: RichBold followed by RichItalic puts
 * the italic tags around the bold ones. Text and values are inserted unchanged, and a null text
 * leaves just the pair of tags.
 */
namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Wraps a text in rich-text tags. Labels draw all of them but rotation and space, which they show as text.</summary>
public static class StringExtensions
{
    public static string RichColor(this string text, string color) => $"<color={color}>{text}</color>";
    public static string RichSize(this string text, int size) => $"<size={size}>{text}</size>";
    public static string RichBold(this string text) => $"<b>{text}</b>";
    public static string RichItalic(this string text) => $"<i>{text}</i>";
    public static string RichUnderline(this string text) => $"<u>{text}</u>";
    public static string RichStrikethrough(this string text) => $"<s>{text}</s>";
    public static string RichFont(this string text, string font) => $"<font={font}>{text}</font>";
    public static string RichAlign(this string text, string align) => $"<align={align}>{text}</align>";
    public static string RichGradient(this string text, string color1, string color2) => $"<gradient={color1},{color2}>{text}</gradient>";
    public static string RichRotation(this string text, float angle) => $"<rotate={angle}>{text}</rotate>";
    public static string RichSpace(this string text, float space) => $"<space={space}>{text}</space>";
}
