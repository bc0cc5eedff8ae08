using SkiaSharp;

namespace Engine;

/// <summary>The memory of all computed pictures of a frame. They share one sheet, and the next frame writes over them.</summary>
internal static class ComputedSheet
{
    /// <summary>Room for so many pictures as large as the window.</summary>
    private const int Screens = 2;

    private static FreshPixels? s_pixels;
    private static SKImage? s_image;
    // Pictures are placed side by side, in rows.
    private static int s_left, s_top, s_bottom;

    /// <summary>False with a graphics card, which turns pictures at no cost.</summary>
    public static bool IsUseful { get; set; } = true;

    /// <summary>Gets the memory before the first screen needs it.</summary>
    public static void Prepare()
    {
        if (!IsUseful || s_pixels != null) return;
        s_pixels = new(new SKImageInfo(Screen.Width, Screen.Height * Screens));
        s_image = SKImage.FromPixels(s_pixels.Info, s_pixels.First);
    }

    /// <summary>Takes all pictures back.</summary>
    public static void NextFrame()
    {
        ComputedStrips.Clear();
        (s_left, s_top, s_bottom) = (0, 0, 0);
        if (s_pixels == null || (s_pixels.Info.Width, s_pixels.Info.Height) == (Screen.Width, Screen.Height * Screens)) return;
        s_image!.Dispose();
        s_pixels.Dispose();
        s_pixels = null;
    }

    /// <summary>Lends a picture. Its pixels are those of earlier ones. Null if there is no room.</summary>
    /// <param name="isRecorded">True keeps the picture until the next frame. Others are drawn before anything else is computed.</param>
    public static ComputedPicture? Take(SKSizeI size, bool isRecorded)
    {
        Prepare();
        var info = s_pixels!.Info;
        if (size.Width > info.Width || size.Height > info.Height) return null;
        if (!isRecorded) return At(SKRectI.Create(size));
        if (s_left + size.Width > info.Width) (s_left, s_top) = (0, s_bottom);
        if (s_top + size.Height > info.Height) return null;
        var place = SKRectI.Create(s_left, s_top, size.Width, size.Height);
        s_left = place.Right;
        s_bottom = Math.Max(s_bottom, place.Bottom);
        return At(place);
    }

    private static ComputedPicture At(SKRectI place)
    {
        var info = s_pixels!.Info;
        return new(s_image!, place, s_pixels.First + (nint)place.Top * info.RowBytes + place.Left * info.BytesPerPixel, info.RowBytes);
    }
}
