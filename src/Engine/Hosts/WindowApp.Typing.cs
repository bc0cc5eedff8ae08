using SDL;
using static SDL.SDL3;

namespace Engine;

// Text input is on only while a field has the focus: on touch screens and handhelds it opens a keyboard.
public sealed unsafe partial class WindowApp
{
    private (Area Field, float Caret)? _typingAt;

    /// <summary>Tells the system where the player types, so that half-typed letters and their choices are shown there.</summary>
    private void FollowTextField()
    {
        var at = TextField.Focused is { } field ? (WorldPoint.ScreenArea(field.Rect), field.CaretPixel) : ((Area, float)?)null;
        if (at is var (area, caret) && at != _typingAt)
        {
            var density = SDL_GetWindowPixelDensity(_window);
            var place = new SDL_Rect
            {
                x = (int)(area.X / density),
                y = (int)((Screen.Height - area.Max.Y) / density),
                w = (int)(area.Width / density),
                h = (int)(area.Height / density),
            };
            SDL_SetTextInputArea(_window, &place, (int)((caret - area.X) / density));
            SDL_StartTextInput(_window);
        }
        else if (at == null && SDL_TextInputActive(_window)) SDL_StopTextInput(_window);
        _typingAt = at;
    }
}
