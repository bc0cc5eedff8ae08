using SDL;
using static SDL.SDL3;

namespace Engine;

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
        _texture = SDL_CreateTexture(_renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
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
