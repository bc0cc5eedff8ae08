using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Skia draws into memory, and that is copied to the window.</summary>
internal sealed unsafe class PixelDisplay : Display
{
    private readonly SDL_Window* _window;
    private FramePixels? _pixels;

    public PixelDisplay(SDL_Window* window)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // else SDL shows the pixels through the same slow OpenGL
        _window = window;
        ComputedSheet.IsUseful = true;
        if (SDL_GetWindowSurface(window) == null)
            throw new InvalidOperationException("Nothing can be drawn into the window: " + SDL_GetError());
    }

    protected override void Resize(int width, int height)
    {
        _pixels?.Dispose();
        _pixels = new(width, height);
    }

    protected override void Draw() => _pixels!.Draw();

    protected override bool Present()
    {
        // While the window is being resized, its surface may already have the next size.
        var surface = SDL_GetWindowSurface(_window);
        if (surface == null) return true;
        SDL_ConvertPixels(Math.Min(surface->w, _pixels!.Width), Math.Min(surface->h, _pixels.Height),
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, _pixels.Address, _pixels.RowBytes, surface->format, surface->pixels, surface->pitch);
        SDL_UpdateWindowSurface(_window);
        return true;
    }

    public override void Dispose() => _pixels?.Dispose();
}
