using System.Diagnostics;
using SDL;
using static SDL.SDL3;
using Rectangle = System.Drawing.Rectangle;

namespace Engine;

/// <summary>
/// Opens the window as it was closed: in the same place, or maximised with its normal place behind that. Lengths are the system's units,
/// from the top left.
/// </summary>
internal sealed unsafe class WindowPlace
{
    private const int SmallestWidth = 270;
    private const SDL_WindowFlags Maximised = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED, Minimised = SDL_WindowFlags.SDL_WINDOW_MINIMIZED,
        FillsScreen = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private static readonly TimeSpan s_betweenLooks = TimeSpan.FromSeconds(1);
    private readonly string _file = Files.InData("window");
    /// <summary>Where the window lies while it is not maximised.</summary>
    private Rectangle _normal;
    private bool _isMaximised;
    private (Rectangle Place, SDL_WindowFlags State) _seen;
    private long _seenAt;

    /// <summary>
    /// The place of the last time. A window whose screen is gone, or has another size now, lies in the middle of the main one, as the first
    /// one does.
    /// </summary>
    public WindowPlace()
    {
        var room = FreeRoom(SDL_GetPrimaryDisplay());
        if (room.IsEmpty) room = new(0, 0, 600, 1067);
        // Most of the screen's height, in the shape of a phone.
        var height = UsualHeight(room.Height);
        _normal = new((int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED, Math.Min(height * 9 / 16, room.Width), height);
        if (Read() is not var (screen, last, wasMaximised)) return;
        _isMaximised = wasMaximised;
        _normal = DisplayWith(screen) is { } display
            ? MoveInto(display, last)
            : _normal with { Width = Math.Min(last.Width, room.Width), Height = Math.Min(last.Height, height) };
    }

    /// <summary>
    /// On Wayland, SDL shrinks the picture of a maximised window that gets less, and leaves stripes beside it. Small screens with large
    /// letters have no more room than this.
    /// </summary>
    private static int SmallestHeight => Wayland.IsUsed ? 320 : 480;

    private static int UsualHeight(int room) => Math.Max(SmallestHeight, room * 9 / 10);

    /// <summary>
    /// A screen that has become smaller while the window was open leaves its buttons below the edge, and one that has gone leaves the title
    /// bar above it. A window that only hangs over a side stays there.
    /// </summary>
    private static Rectangle MoveInto(SDL_DisplayID display, Rectangle window)
    {
        var room = Room(display);
        var fits = window.Width <= room.Width && window.Height <= room.Height;
        if (fits && IsInRoom(window, window.Y) && IsInRoom(window, window.Bottom - 1)) return window;
        room = FreeRoom(display);
        window.Height = Math.Min(window.Height, UsualHeight(room.Height)); // the title bar above it needs room too
        window.Width = Math.Min(window.Width, room.Width);
        window.X = Math.Max(room.X, Math.Min(window.X, room.Right - window.Width));
        window.Y = Math.Max(room.Y + (room.Height - window.Height) / 2, Math.Min(window.Y, room.Bottom - window.Height));
        return window;
    }

    /// <summary>Null when the window cannot be opened.</summary>
    public SDL_Window* Open(string title, SDL_WindowFlags flags)
    {
        if (_isMaximised) flags |= Maximised;
        // Once a maximised window shows on Wayland, a smallest size would give it its normal size back.
        if (Wayland.IsUsed) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var settings = SDL_CreateProperties();
        SDL_SetStringProperty(settings, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(settings, SDL_PROP_WINDOW_CREATE_X_NUMBER, _normal.X);
        SDL_SetNumberProperty(settings, SDL_PROP_WINDOW_CREATE_Y_NUMBER, _normal.Y);
        SDL_SetNumberProperty(settings, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, _normal.Width);
        SDL_SetNumberProperty(settings, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, _normal.Height);
        SDL_SetNumberProperty(settings, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        var window = SDL_CreateWindowWithProperties(settings);
        SDL_DestroyProperties(settings);
        if (window == null) return null;
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        if (!_isMaximised) ShowTitle(window);
        if (!Wayland.IsUsed) return window;
        SDL_ShowWindow(window);
        SDL_SyncWindow(window); // what draws must know the real size
        return window;
    }

    /// <summary>Moves the window down when only its title bar lies above the screens: how high that is, only an open window tells.</summary>
    private void ShowTitle(SDL_Window* window)
    {
        var title = 0; // Wayland and macOS never tell, and keep it on the screen
        SDL_GetWindowBordersSize(window, &title, null, null, null);
        if (IsInRoom(_normal, _normal.Y) && !IsInRoom(_normal, _normal.Y - title / 2))
            SDL_SetWindowPosition(window, _normal.X, _normal.Y + title);
    }

    /// <summary>Call it in each frame: when the window is closed maximised, nobody tells its normal place any more.</summary>
    public void Follow(SDL_Window* window)
    {
        if (Stopwatch.GetElapsedTime(_seenAt) < s_betweenLooks) return;
        _seenAt = Stopwatch.GetTimestamp();
        var now = Look(window);
        if (now == _seen) Take(now); // else it may be growing, and not count as maximised yet
        _seen = now;
    }

    /// <summary>Keeps the place for the next start. Call it while the window still shows.</summary>
    public void Save(SDL_Window* window)
    {
        Take(Look(window));
        var display = SDL_GetDisplayForWindow(window);
        var screen = Bounds(display);
        // A maximised window can be sent to another screen, and then opens there.
        if (_isMaximised && !screen.IntersectsWith(_normal))
        {
            var room = FreeRoom(display);
            _normal.Location = new(room.X + (room.Width - _normal.Width) / 2, room.Y + (room.Height - _normal.Height) / 2);
        }
        int[] numbers =
        [
            screen.X, screen.Y, screen.Width, screen.Height, _normal.X, _normal.Y, _normal.Width, _normal.Height, _isMaximised ? 1 : 0,
        ];
        try
        {
            // This does not wait for the disk: the saved game comes first there.
            File.WriteAllText(_file + ".new", string.Join(' ', numbers));
            File.Move(_file + ".new", _file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place cannot be kept in {_file}: {error.Message}");
        }
    }

    /// <summary>Null without a file, or with a damaged one.</summary>
    private (Rectangle Screen, Rectangle Normal, bool IsMaximised)? Read()
    {
        try
        {
            int[] n = [.. File.ReadAllText(_file).Split(' ').Select(int.Parse)];
            if (n.Length != 9 || n[6] < SmallestWidth || n[7] < SmallestHeight) return null;
            return (new(n[0], n[1], n[2], n[3]), new(n[4], n[5], n[6], n[7]), n[8] != 0);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    private void Take((Rectangle Place, SDL_WindowFlags State) now)
    {
        if (now.State.HasFlag(Minimised)) return;
        _isMaximised = now.State != 0;
        if (!_isMaximised) _normal = now.Place;
    }

    private static (Rectangle Place, SDL_WindowFlags State) Look(SDL_Window* window)
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return (new(x, y, width, height), SDL_GetWindowFlags(window) & (Maximised | Minimised | FillsScreen));
    }

    /// <summary>Null when no screen has these bounds any more.</summary>
    private static SDL_DisplayID? DisplayWith(Rectangle bounds)
    {
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            if (Bounds(displays[i]) == bounds) return displays[i];
        }
        return null;
    }

    /// <summary>Whether a screen shows the middle of the window at this height.</summary>
    private static bool IsInRoom(Rectangle window, int y)
    {
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            if (Room(displays[i]).Contains(window.X + window.Width / 2, y)) return true;
        }
        return false;
    }

    /// <summary>Where the player may leave a window on this screen.</summary>
    private static Rectangle Room(SDL_DisplayID display) => IsRoomShared ? Bounds(display) : FreeRoom(display);

    /// <summary>What panels leave of this screen. A window that gets a new place shows its whole title bar there.</summary>
    private static Rectangle FreeRoom(SDL_DisplayID display)
    {
        var screen = Bounds(display);
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room)) return screen;
        // A screen's own panels take less than a quarter of its width and an eighth of its height. What takes more belongs to another screen.
        var isLikely = room.w > screen.Width * 3 / 4 && room.h > screen.Height * 7 / 8;
        return isLikely || !IsRoomShared ? new(room.x, room.y, room.w, room.h) : screen;
    }

    /// <summary>
    /// X11 names one usable area for all screens together. A panel on one of them is taken from the others too, and one that lies between
    /// two screens takes all of one.
    /// </summary>
    private static bool IsRoomShared
    {
        get
        {
            using var displays = SDL_GetDisplays();
            return displays?.Count > 1 && SDL_GetCurrentVideoDriver() == "x11";
        }
    }

    private static Rectangle Bounds(SDL_DisplayID display)
    {
        SDL_Rect bounds;
        return SDL_GetDisplayBounds(display, &bounds) ? new(bounds.x, bounds.y, bounds.w, bounds.h) : default;
    }
}
