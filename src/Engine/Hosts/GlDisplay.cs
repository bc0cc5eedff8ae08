using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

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
    /// Skia loads the OpenGL functions itself, except in an EGL context, as on Wayland. Only there is the callback safe: elsewhere it
    /// crashes.
    /// </summary>
    private static GRGlInterface? Functions() => GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));

    /// <summary>
    /// True for OpenGL without a graphics card, which is slower than Skia's software drawing. SDL_RENDER_DRIVER=opengl uses it anyway.
    /// </summary>
    private static bool IsImitated()
    {
        if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) == "opengl") return false;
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
