using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Brings drawn frames into a window: by OpenGL, or as plain pixels where there is none.</summary>
internal abstract unsafe class Display : IDisposable
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    private int _width, _height;

    public static Display Open(string title, WindowPlace place, out SDL_Window* window)
    {
        window = MayUseGraphicsCard() && DriverTrial.Begin() ? place.Open(title, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL) : null;
        if (window != null && GlDisplay.TryOpen(window) is { } fast) return fast;
        DriverTrial.End();
        if (window == null) window = place.Open(title, Flags);
        if (window == null) throw new InvalidOperationException("The window cannot be opened: " + SDL_GetError());
        return WithoutGraphicsCard(window);
    }

    /// <summary>Draws on after the graphics card was reset or got a new driver.</summary>
    /// <param name="mayUseCard">False after too many losses: the processor then does it alone.</param>
    public Display Reopen(SDL_Window* window, bool mayUseCard)
    {
        Log.Warning("The graphics card was reset");
        Dispose();
        return (mayUseCard ? GlDisplay.TryOpen(window) : null) ?? WithoutGraphicsCard(window);
    }

    private static Display WithoutGraphicsCard(SDL_Window* window)
    {
        Log.Note("The game draws without a graphics card");
        return new PixelDisplay(window);
    }

    /// <summary>Asking OpenGL loads 50 MB of libraries that never unload, so Linux is first asked whether it has a device for it.</summary>
    public static bool MayUseGraphicsCard()
    {
        if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) is { Length: > 0 } wanted) return wanted == "opengl";
        return !OperatingSystem.IsLinux() || Path.Exists("/dev/dri") || Path.Exists("/dev/dxg");
    }

    /// <summary>
    /// Draws the present frame and shows it when its time has come. False when the display is lost and must be opened anew.
    /// </summary>
    public bool Show(FramePace pace)
    {
        if ((_width, _height) != (Screen.Width, Screen.Height))
        {
            _width = Screen.Width;
            _height = Screen.Height;
            Resize(_width, _height);
        }
        Draw();
        SpareTime.Use();
        pace.WaitToShow();
        return Present();
    }

    protected abstract void Resize(int width, int height);
    protected abstract void Draw();
    /// <summary>Brings what was drawn into the window. False when the display is lost.</summary>
    protected abstract bool Present();
    public abstract void Dispose();
}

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
