using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Brings drawn frames into a window: by OpenGL, or as plain pixels where there is none.</summary>
internal abstract unsafe class Display : IDisposable
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    private int _width, _height;

    public static Display Open(string title, int width, int height, out SDL_Window* window)
    {
        window = SDL_CreateWindow(title, width, height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window != null && GlDisplay.TryOpen(window) is { } fast) return fast;
        Log.Info("There is no graphics card to draw with: the processor does it alone");
        if (window == null) window = SDL_CreateWindow(title, width, height, Flags);
        if (window == null) throw new InvalidOperationException("The window cannot be opened: " + SDL_GetError());
        return new PixelDisplay(window);
    }

    /// <summary>Draws the present frame and shows it.</summary>
    public void Show()
    {
        if ((_width, _height) != (Screen.Width, Screen.Height))
        {
            (_width, _height) = (Screen.Width, Screen.Height);
            Resize(_width, _height);
        }
        Draw();
    }

    protected abstract void Resize(int width, int height);
    protected abstract void Draw();
    public abstract void Dispose();
}

/// <summary>Skia draws with OpenGL straight into the window.</summary>
internal sealed unsafe class GlDisplay : Display
{
    private const uint Rgba8 = 0x8058;
    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _skia;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;

    private GlDisplay(SDL_Window* window, SDL_GLContextState* gl, GRContext skia)
    {
        _window = window;
        _gl = gl;
        _skia = skia;
    }

    public static GlDisplay? TryOpen(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null) return null;
        if (!IsImitated() && Functions() is { } functions && GRContext.CreateGl(functions) is { } skia)
        {
            SDL_GL_SetSwapInterval(1);
            return new(window, gl, skia);
        }
        SDL_GL_DestroyContext(gl);
        return null;
    }

    /// <summary>
    /// Skia finds the functions itself, but not where EGL made the context, as on Wayland. There it asks; elsewhere its
    /// questions would crash.
    /// </summary>
    private static GRGlInterface? Functions() => GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));

    /// <summary>OpenGL without a graphics card is slower than Skia's own pixels. SDL_RENDER_DRIVER=opengl uses it all the same.</summary>
    private static bool IsImitated()
    {
        if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) is { Length: > 0 } wanted) return wanted != "opengl";
        const uint Renderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, sbyte*>)SDL_GL_GetProcAddress("glGetString");
        var name = getString == null ? "" : new string(getString(Renderer));
        return name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader");
    }

    protected override void Resize(int width, int height)
    {
        _surface?.Dispose();
        _target?.Dispose();
        _target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"OpenGL cannot draw {width} × {height} pixels");
    }

    protected override void Draw()
    {
        Renderer.Draw(_surface!.Canvas);
        _skia.Flush();
        SDL_GL_SwapWindow(_window);
    }

    public override void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _skia.Dispose();
        SDL_GL_DestroyContext(_gl);
    }
}

/// <summary>Skia draws into memory, and the window shows it as one texture.</summary>
internal sealed unsafe class PixelDisplay : Display
{
    private readonly SDL_Renderer* _renderer;
    private SDL_Texture* _texture;
    private FramePixels? _pixels;

    public PixelDisplay(SDL_Window* window)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // else SDL shows the pixels through the same slow OpenGL
        _renderer = SDL_CreateRenderer(window, "software");
        if (_renderer == null) throw new InvalidOperationException("Nothing can be drawn into the window: " + SDL_GetError());
        SDL_SetRenderVSync(_renderer, 1);
    }

    protected override void Resize(int width, int height)
    {
        _pixels?.Dispose();
        _pixels = new(width, height);
        if (_texture != null) SDL_DestroyTexture(_texture);
        _texture = SDL_CreateTexture(_renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
    }

    protected override void Draw()
    {
        _pixels!.Draw();
        SDL_UpdateTexture(_texture, null, _pixels.Address, _pixels.RowBytes);
        SDL_RenderTexture(_renderer, _texture, null, null);
        SDL_RenderPresent(_renderer);
    }

    public override void Dispose()
    {
        if (_texture != null) SDL_DestroyTexture(_texture);
        SDL_DestroyRenderer(_renderer);
        _pixels?.Dispose();
    }
}
