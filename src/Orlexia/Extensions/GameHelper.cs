using System.Globalization;
using System.Text;

namespace Orlexia.Shared;

/// <summary>Duration texts and screen points for the modules' screens.</summary>
public static class GameHelper
{
    private static readonly StringBuilder s_text = new();

    /// <summary>At most two units: "1d 1h", "1h", "59m 59s".</summary>
    public static string SecondToStringShort(int input)
    {
        var days = input / 86400;
        var hours = input % 86400 / 3600;
        var minutes = input % 3600 / 60;
        var seconds = input % 60;
        var text = (days, hours, minutes, seconds) switch
        {
            ( > 0, > 0, _, _) => CreateString("{0:D1}d {1:D1}h", days, hours),
            ( > 0, _, _, _) => CreateString("{0:D1}d", days),
            (_, > 0, > 0, _) => CreateString("{0:D1}h {1:D1}m", hours, minutes),
            (_, > 0, _, _) => CreateString("{0:D1}h", hours),
            (_, _, < 1, _) => CreateString("{0:D1}s ", seconds),
            (_, _, _, > 0) => CreateString("{0:D1}m {1:D1}s", minutes, seconds),
            _ => CreateString("{0:D1}m", minutes),
        };
        return text.ToString();
    }

    /// <summary>Formats into one shared builder: copy the text before the next call.</summary>
    public static StringBuilder CreateString(string format, params ReadOnlySpan<object?> args) =>
        s_text.Clear().AppendFormat(CultureInfo.InvariantCulture, format, args);

    /// <summary>The world point that lies so many widths and heights from a rectangle's pivot.</summary>
    /// <param name="pRectConvert">For a rectangle on a camera canvas: a stand-in on the overlay, which is moved over it first.</param>
    /// <param name="pOverlayCanvas">The canvas of that stand-in.</param>
    public static Vector2 GetPosUI(UiRect pRect, float pRatioX, float pRatioY, UiRect? pRectConvert = null, Canvas? pOverlayCanvas = null)
    {
        if (pRectConvert != null)
        {
            pRectConvert.Size = pRect.Size;
            var canvas = pOverlayCanvas?.Rect ?? (UiRect)pRectConvert.Parent!;
            pRectConvert.AnchoredPosition = WorldPoint.ToLocal(canvas, WorldPoint.ToScreen(pRect));
        }
        var rect = pRectConvert ?? pRect;
        return rect.ToWorld(new(rect.Width * pRatioX, rect.Height * pRatioY, 0)).XY();
    }
}
