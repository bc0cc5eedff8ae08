using System.Diagnostics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Connects the focused text field with the system's text input. That is on only while a field has the focus: on touch screens and
/// handhelds it opens a keyboard.
/// </summary>
internal sealed unsafe class TextInput(SDL_Window* window)
{
    private const ulong SameMoment = 50_000_000; // nanoseconds
    private static readonly TimeSpan s_afterword = TimeSpan.FromSeconds(.3);

    private readonly SDL_Window* _window = window;
    private (Area Field, float Caret)? _typingAt;
    private string _composed = "", _vanished = "";
    private ulong _vanishedAt;
    private long _followedAt;
    private bool _hasEnded;

    /// <summary>
    /// Has the input method tell what it composes, in place of showing that itself. Needed before SDL and other threads start.
    /// </summary>
    public static void AskForCompositions()
    {
        if (LetterCode.ChooseUnicode()) SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
    }

    /// <summary>Hands text, and what the input method composes, to <see cref="Input"/>.</summary>
    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                _typingAt = null; // a tap on the field brings back a keyboard that the player has closed
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Compose(in e.edit);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when e.text.GetText() is { Length: > 0 } text:
                _vanished = "";
                Input.FeedText(text);
                break;
            // Input methods hand over what they compose when one of these keys goes down. On X11, SDL throws it away because of the key.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key is SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL
                or SDL_Keycode.SDLK_LALT or SDL_Keycode.SDLK_RALT:
                if (_vanished.Length > 0 && e.key.timestamp - _vanishedAt < SameMoment) Input.FeedText(_vanished);
                _vanished = "";
                break;
        }
    }

    private void Compose(in SDL_TextEditingEvent e)
    {
        var text = e.GetText() ?? "";
        if (text.Length == 0)
        {
            _vanished = _composed;
            _vanishedAt = e.timestamp;
        }
        _composed = text;
        Input.FeedComposing(e.length > 0 ? new(text, CharsIn(text, e.start), CharsIn(text, e.start + e.length)) : new(text));
    }

    /// <summary>
    /// True for a key that the input method uses while it composes. On Linux, SDL never reports those. Enter also confirms the field.
    /// </summary>
    public bool Uses(Key key) => !OperatingSystem.IsLinux() && _composed.Length > 0 && TextField.Focused != null
        && key is not (Key.Enter or Key.LeftControl or Key.RightControl or Key.LeftShift or Key.RightShift);

    /// <summary>SDL counts letters, of which some take two chars.</summary>
    private static int CharsIn(string text, int letters) =>
        text.EnumerateRunes().Take(letters).Sum(static letter => letter.Utf16SequenceLength);

    /// <summary>Makes the input method forget what it composes, after this frame: during the last save it may be gone.</summary>
    public void EndComposing()
    {
        _composed = "";
        _hasEnded = true;
    }

    /// <summary>Tells the system where the player types, so that the choices for half-typed words are shown there.</summary>
    public void FollowField()
    {
        if (_hasEnded)
        {
            _hasEnded = false;
            SDL_StopTextInput(_window);
            SDL_StartTextInput(_window);
        }
        var at = TextField.Focused is { } field ? (WorldPoint.ScreenArea(field.Rect), field.CaretPixel) : ((Area, float)?)null;
        if (at != null) _followedAt = Stopwatch.GetTimestamp();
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
        // On X11 an input method may yet hand over a text or a key. Unless SDL takes that, it spoils the next letter that is typed.
        else if (at == null && SDL_TextInputActive(_window) && Stopwatch.GetElapsedTime(_followedAt) > s_afterword)
            SDL_StopTextInput(_window);
        _typingAt = at;
    }
}
