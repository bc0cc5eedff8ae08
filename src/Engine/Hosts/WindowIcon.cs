using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The game's icon in the title bar and the task bar. Draw it after the first frame, which should not wait for it.</summary>
internal static unsafe class WindowIcon
{
    public static void Show(SDL_Window* window)
    {
        const int Side = 256;
        if (!Art.Has("app-icon") || Art.Get("app-icon").Source is not { } source) return;
        using var pixels = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear();
            var icon = source.Make(RasterPlan.Whole(new(Side, Side)));
            canvas.DrawImage(icon.Image, icon.Corner.X, icon.Corner.Y, SKSamplingOptions.Default);
        }
        var surface = SDL_CreateSurfaceFrom(Side, Side, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        if (surface == null) return;
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
