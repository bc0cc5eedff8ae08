using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Skia draws with OpenGL straight into the window.</summary>
internal sealed unsafe class GlDisplay : Display
{
    private const uint Rgba8 = 0x8058, RendererName = 0x1F01, VersionName = 0x1F02, SkippedRows = 0x0CF3, SkippedPixels = 0x0CF4;
    private const int UnusedMilliseconds = 1000, FramesOfTrial = 60;
    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _skia;
    /// <summary>Null where OpenGL does not tell about resets.</summary>
    private readonly delegate* unmanaged<uint> _resetStatus;
    private readonly delegate* unmanaged<uint, int, void> _setPixelStore;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    private int _shown;

    private GlDisplay(SDL_Window* window, SDL_GLContextState* gl, GRContext skia)
    {
        _window = window;
        _gl = gl;
        _skia = skia;
        ComputedSheet.IsUseful = false;
        Log.Note($"{Read(RendererName)} draws, with OpenGL {Read(VersionName)}");
        _setPixelStore = (delegate* unmanaged<uint, int, void>)SDL_GL_GetProcAddress("glPixelStorei");
        _resetStatus = SDL_GL_ExtensionSupported("GL_KHR_robustness") ? Function("glGetGraphicsResetStatusKHR")
            : SDL_GL_ExtensionSupported("GL_ARB_robustness") ? Function("glGetGraphicsResetStatusARB") : null;

        static delegate* unmanaged<uint> Function(string name) => (delegate* unmanaged<uint>)SDL_GL_GetProcAddress(name);
    }

    public static GlDisplay? TryOpen(SDL_Window* window)
    {
        var gl = CreateContext(window);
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
    /// Asks for a context that outlives a reset of the graphics card and tells about it. Some drivers end the programs that have another
    /// kind, others know no such kind.
    /// </summary>
    private static SDL_GLContextState* CreateContext(SDL_Window* window)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_ROBUST_ACCESS_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION,
            (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        var gl = SDL_GL_CreateContext(window);
        if (gl != null) return gl;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 0);
        return SDL_GL_CreateContext(window);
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
        var name = Read(RendererName);
        return name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader");
    }

    /// <summary>Asks OpenGL for one of its names.</summary>
    private static string Read(uint name)
    {
        var getString = (delegate* unmanaged<uint, sbyte*>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? "" : new string(getString(name));
    }

    protected override void Resize(int width, int height)
    {
        _surface?.Dispose();
        _target?.Dispose();
        _target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    protected override void Draw()
    {
        if (_surface == null) return;
        // Overlays of other programs draw into the window too, and leave OpenGL changed. Skia forgets two things that make it crash.
        _skia.ResetContext();
        _setPixelStore(SkippedRows, 0);
        _setPixelStore(SkippedPixels, 0);
        Renderer.Draw(_surface.Canvas);
        _skia.Flush();
        _skia.PurgeUnusedResources(UnusedMilliseconds); // else pictures that are gone stay until they fill 256 MB
    }

    protected override bool Present()
    {
        if (_surface == null || !SDL_GL_SwapWindow(_window) || _resetStatus != null && _resetStatus() != 0)
        {
            _skia.AbandonContext(); // from now on Skia calls nothing in it
            return false;
        }
        if (++_shown % FramesOfTrial == 0) DriverTrial.End();
        return true;
    }

    public override void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _skia.Dispose();
        SDL_GL_DestroyContext(_gl);
    }
}
