/*
 * Runs the game in a window host and does to it what one word, the fate, asks for. Play prepares
 * the data folder and the sound and starts the host, and Happen picks the branch for the fate once
 * some frames have passed. What a branch finds out goes into Preferences or into a file in the
 * data folder, to be read after the process has ended. The line "playing" on standard output tells
 * the waiting test to go on, so a branch that hangs or needs help from outside prints it just
 * then. The helpers below push SDL events, question SDL or disturb OpenGL.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace EngineTests;

/// <summary>A game in a real window host, for tests of what happens to it from outside. It never saves by itself.</summary>
internal static class WindowProgram
{
    /// <summary>
    /// Written by the watching thread of the fate "minimise" and read by the game once that thread
    /// has sent the focus back.
    /// </summary>
    private static bool s_stoodStill;

    /// <summary>Says "playing" after some frames, and lets it happen.</summary>
    public static void Play(string folder, string fate)
    {
        // Must come before the host starts, as the preferences and the files that tests look for
        // lie in this folder.
        Files.DataFolder = folder;
        if (fate == "sound") UseSoundSystem("none");
        if (fate == "dead device")
        {
            SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"); // as on Linux
            SlowSoundDown("100"); // it asks for samples every four seconds
        }
        WindowApp.Run(() =>
        {
            // Set but not saved here, so a later 7 in the data folder shows that a save has
            // happened since.
            Preferences.Set("coins", 7);
            _ = Happen(fate);
        }, TellFault, fate == "only copy" ? TellOpen : null);
    }

    /// <summary>The player reads it for a while. Nothing else may end the program meanwhile, and the game can be started again.</summary>
    private static void TellFault(string fault)
    {
        Thread.Sleep(500);
        // Opening with FileShare.None throws while another handle holds "in-use". The fault is
        // then not written, and the test misses it.
        using var unlocked = new FileStream(Files.InData("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        // With 0, SDL_WasInit returns the flags of all subsystems, so 0 means that SDL has shut
        // down. Appending makes a fault that is told twice show up as a doubled text.
        File.AppendAllText(Files.InData("fault"), SDL_WasInit(0) == 0 ? fault : "The game still runs");
    }

    private static void TellOpen() => File.AppendAllText(Files.InData("told"), "open");

    private static async Task Happen(string fate)
    {
        // A fate without a branch, such as "stay" or "-TERM", falls through to the line "playing"
        // and plays on. Branches that quit without a return print that line at their end.
        await Frames.Count(5);
        if (fate == "failure") new Thread(static () => throw new InvalidOperationException("on another thread")).Start();
        // Saves at once, because the test ends this copy from outside and still expects the coins.
        if (fate == "only copy") Preferences.Save();
        if (fate == "hang")
        {
            Preferences.Save();
            Hang();
        }
        if (fate == "late hang")
        {
            // Hang prints "playing" itself, so the test hears it when the game has stopped. The
            // return below keeps the line from coming too early.
            App.Stopped += Hang;
            Application.Quit();
            return;
        }
        if (fate == "shutdown")
        {
            TellShutdown();
            // SendMessage returns after the window has handled the message, so what is not saved
            // by now is lost. This proves that the save happened during the message.
            Process.GetCurrentProcess().Kill();
        }
        if (fate == "look")
        {
            await Frames.RealSeconds(2); // what other threads load meanwhile may fail as well
            // Who starts the game again at once finds the window in its place.
            Application.Quitting += static () => Preferences.Set("hidden", IsHidden && File.Exists(Files.InData("window")));
            Application.Quit();
        }
        if (fate == "reset")
        {
            // Compared with the state after the reset, so a machine without a card, where both are
            // false, passes as well.
            var usedCard = UsesCard;
            ResetCard();
            await Frames.Count(5);
            if (UsesCard == usedCard) Preferences.Set("draws", true);
            Application.Quit();
        }
        if (fate == "overlay")
        {
            // Comes before the new text, so that its letters are uploaded under the spoilt OpenGL
            // state.
            if (UsesCard) PaintOver();
            Scenes.Active.Add(Ui.Screen("Screen").With([Ui.Text("new", 40)])); // its letters go to the card
            await Frames.Count(5);
            Preferences.Set("whole", !UsesCard || !IsPaintedOver());
            Application.Quit();
        }
        if (fate == "typing")
        {
            var field = new TextField { Label = Ui.Text("", 40).Fill() };
            // Dividing by the scale makes the box 10 window pixels high, whence "from 0 to 10" in
            // the expected text.
            Scenes.Active.Add(Ui.Screen("Screen").With([Ui.Box("Field", 500, 10 / Canvas.ScaleFactor).Top().With([field, field.Label])]));
            var heard = TypingArea();
            field.OnPointerDown(new());
            await Frames.Count(2);
            heard += TypingArea();
            // Alt goes down: the input method hands over its syllable, which SDL throws away.
            SendComposition("수");
            SendComposition("");
            Press(SDL.SDL_Keycode.SDLK_LALT);
            await Frames.Count(2);
            heard += field.Text + " ";
            SendComposition("민");
            Press(SDL.SDL_Keycode.SDLK_BACKSPACE); // only Linux keeps from us what the input method uses
            await Frames.Count(2);
            heard += field.Text + " ";
            field.Label.Style = null!; // a text that cannot be laid out ends no game
            await Frames.Count(2);
            field.Label.Style = TextStyle.Label;
            field.LetGo();
            await Frames.RealSeconds(.5f);
            Preferences.Set("typing", heard + TypingArea());
            Application.Quit();
        }
        if (fate == "rest")
        {
            await CountFrames("watched");
            // The focus events are pushed by hand, so the counts do not depend on a desktop that
            // hands out the focus.
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
            await CountFrames("unfocused");
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            await CountFrames("watched again");
            Application.Quit();
        }
        if (fate == "sound")
        {
            // False is expected here, since Play chose the sound system "none". Only the change
            // from false to true counts as success.
            var heard = HasSound;
            UseSoundSystem("dummy");
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            await Frames.Count(3);
            Preferences.Set("sound", !heard && HasSound);
            Application.Quit();
        }
        if (fate == "late sound")
        {
            UseSoundSystem("dummy");
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            await Frames.Count(3);
            Console.WriteLine("playing");
            // Ends only when the new sound system is in use. If the game sticks to the silent one,
            // the test runs out of time.
            await Frames.Until(static () => SDL_GetCurrentAudioDriver() == "dummy");
            Application.Quit();
        }
        if (fate is "tone" or "dead device")
        {
            var shipped = Assets.Folder;
            // Points to the data folder just while the clip is made and its source joins the
            // scene. The shipped folder returns before more frames run.
            Assets.Folder = Files.DataFolder;
            var source = Scenes.Active.Add(new SceneObject("source") { new AudioSource { Clip = SoundTests.Tone(.2f), Loop = true } })
                .Get<AudioSource>()!;
            Assets.Folder = shipped;
            if (fate == "dead device") await Frames.Until(static () => RecordedBytes > 16_384); // the first ones are silence
            source.PlayOneShot(source.Clip);
            // Far longer than the tone of .2 seconds, so the source must have finished even if the
            // device took no samples.
            await Frames.UnscaledSeconds(2.4f);
            Preferences.Set("over", !source.IsPlaying);
            // Loops until the game quits, so that there is a sound left to fade out.
            source.Play();
            if (fate == "dead device")
            {
                Console.WriteLine("playing");
                SlowSoundDown("1"); // for the next device
                Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                // Samples are floats of four bytes, so this waits for more than Mixer.Rate of
                // them.
                await Frames.Until(static () => RecordedBytes > 4 * Mixer.Rate);
            }
            await Frames.RealSeconds(.5f);
            Application.Quit();
        }
        if (fate == "link")
        {
            Preferences.Set("link", await Application.OpenUrl("mailto:cook?subject=a%20b&body=$c"));
            Application.Quit();
        }
        if (fate == "press")
        {
            var pressed = 0;
            Scenes.Active.Add(Ui.Screen("Screen").With([new Image(), new Button { Clicked = () => pressed++ }]));
            await Frames.Count(2);
            // The count is taken between the two clicks, which gives "0 clicks, then 1" if the
            // press for window 0 is ignored.
            await Click(window: 0);
            var before = pressed;
            await Click(WindowId);
            Preferences.Set("presses", $"{before} clicks, then {pressed - before}");
            Application.Quit();
        }
        if (fate == "maximise")
        {
            PlaceWindow(1100, 100, 700, 600);
            await Frames.RealSeconds(4);
            MaximiseWindow();
            await Frames.RealSeconds(1);
            Application.Quit();
        }
        if (fate == "unmaximise")
        {
            var seen = DescribeWindow();
            RestoreWindow();
            await Frames.RealSeconds(1);
            Preferences.Set("window", $"{seen}, then {DescribeWindow()}");
            Application.Quit();
        }
        if (fate == "shrink")
        {
            var seen = $"{Screen.Width} x {Screen.Height}";
            RestoreWindow();
            await Frames.RealSeconds(1);
            // Asks for a single pixel, to see at which least size the window stops shrinking.
            PlaceWindow(0, 0, 1, 1);
            await Frames.RealSeconds(1);
            Preferences.Set("window", $"{seen}, then {DescribeWindow()}");
            Application.Quit();
        }
        if (fate == "wait for ever")
        {
            // SDL runs the callback at once if the main thread itself asks for it. From another
            // thread it is queued, and hangs the main thread while that handles events.
            new Thread(LetSdlWait).Start();
            return;
        }
        if (fate == "minimise")
        {
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
            await CountFrames("unfocused", seconds: 3);
            MinimiseWindow();
            Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_RESTORED); // Wayland says nothing when players minimise it
            // A game that stands still runs no continuation of this method, so another thread has
            // to watch the frame number and wake the game.
            new Thread(static () =>
            {
                // Looks for one second without a new frame, in up to ten tries, since minimising
                // may take a while. After that the focus returns in either case, or the game would
                // wait for ever.
                for (var tries = 0; tries < 10 && !s_stoodStill; tries++)
                {
                    var frame = Time.FrameNumber;
                    Thread.Sleep(1000);
                    s_stoodStill = frame == Time.FrameNumber;
                }
                Send(SDL.SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            }).Start();
            await Frames.Until(static () => Application.IsFocused);
            Preferences.Set("stood still", s_stoodStill);
            Application.Quit();
        }
        if (fate == "writing")
        {
            var field = new TextField { Label = Ui.Text("", 40).Fill() };
            Scenes.Active.Add(Ui.Screen("Screen").With([Ui.Box("Field", 500, 100).With([field, field.Label])]));
            field.OnPointerDown(new());
            await Frames.Until(static () => Application.IsFocused);
            await Frames.RealSeconds(.5f);
            Console.WriteLine("playing");
            // Return, the last key that the test writes, takes the focus from the field and so
            // ends the wait.
            await Frames.Until(static () => TextField.Focused == null);
            Preferences.Set("written", $"{field.Text} {Environment.GetEnvironmentVariable("XMODIFIERS")}");
            Application.Quit();
        }
        var clicks = 0;
        if (fate == "click")
        {
            // Covers 20 to 420 across and 40 to 740 down, so the test's clicks at 100, 400 hit the
            // button. It happens before "playing", after which the clicks come.
            PlaceWindow(20, 40, 400, 700);
            Scenes.Active.Add(Ui.Screen("Screen").With([new Image(), new Button { Clicked = () => clicks++ }]));
        }
        Console.WriteLine("playing");
        if (fate == "click")
        {
            await Frames.Until(() => clicks >= 5);
            await Frames.RealSeconds(1); // none may follow
            Preferences.Set("clicks", clicks);
            Application.Quit();
        }
    }

    /// <summary>Holds the main thread up while it reads events.</summary>
    private static unsafe void LetSdlWait() => SDL_RunOnMainThread(&Wait, 0, false);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Wait(nint data) => Hang();

    private static void Hang()
    {
        Console.WriteLine("playing");
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Takes the first window that SDL lists, so it needs an open one.
    /// </summary>
    private static unsafe SDL.SDL_Window* Window => SDL_GetWindows(null)[0];
    private static unsafe bool IsHidden => SDL_GetWindowFlags(Window).HasFlag(SDL.SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    private static unsafe void MaximiseWindow() => SDL_MaximizeWindow(Window);
    private static unsafe void MinimiseWindow() => SDL_MinimizeWindow(Window);
    private static unsafe void RestoreWindow() => SDL_RestoreWindow(Window);

    private static unsafe void PlaceWindow(int x, int y, int width, int height)
    {
        SDL_SetWindowSize(Window, width, height);
        SDL_SetWindowPosition(Window, x, y);
    }

    /// <summary>
    /// Gives "maximised" or, for example, "700 x 600 at 1100, 100". The tests compare this text
    /// literally.
    /// </summary>
    private static unsafe string DescribeWindow()
    {
        if (SDL_GetWindowFlags(Window).HasFlag(SDL.SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) return "maximised";
        int x, y, width, height;
        SDL_GetWindowPosition(Window, &x, &y);
        SDL_GetWindowSize(Window, &width, &height);
        return $"{width} x {height} at {x}, {y}";
    }

    private static unsafe void TellShutdown()
    {
        const uint EndSession = 0x16;
        // The 1 says that the session really ends. The call waits until the window has handled the
        // message.
        SendMessage(SDL_GetPointerProperty(SDL_GetWindowProperties(Window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0), EndSession, 1, 0);
    }

    [DllImport("user32", EntryPoint = "SendMessageW")]
    private static extern nint SendMessage(nint window, uint kind, nint first, nint second);

    private static bool HasSound => SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO) != 0;
    /// <summary>
    /// The override priority is needed because the test names a sound system in the environment,
    /// which would win over an ordinary hint.
    /// </summary>
    private static void UseSoundSystem(string name) =>
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, name, SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);

    /// <summary>
    /// Makes a new FileInfo each time, since one object keeps the length it has read. A missing
    /// recording counts as 0.
    /// </summary>
    private static long RecordedBytes => new FileInfo(Files.InData("recording")) is { Exists: true } file ? file.Length : 0;

    private static void SlowSoundDown(string factor) =>
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DISK_TIMESCALE, factor, SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);

    /// <summary>Keeps how many frames a second has, negative if the screen saver may come meanwhile.</summary>
    private static async Task CountFrames(string when, float seconds = 1)
    {
        // Lets a change of focus or of the window take effect before the count starts.
        await Frames.Count(3);
        var start = Time.FrameNumber;
        await Frames.RealSeconds(seconds);
        // The count covers the whole time and is not divided by the seconds. Thus 30 frames in 3
        // seconds are kept as -30 if the screen saver is allowed.
        Preferences.Set(when, (Time.FrameNumber - start) * (SDL_ScreenSaverEnabled() ? -1 : 1));
    }

    private static unsafe SDL.SDL_WindowID WindowId => SDL_GetWindowID(Window);

    private static async Task Click(SDL.SDL_WindowID window)
    {
        foreach (var type in new[] { SDL.SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL.SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
        {
            // Press and release come two frames apart, so that the game sees them in different
            // frames.
            Send(new SDL.SDL_Event { button = new() { type = type, windowID = window, button = 1, x = 100, y = 100 } });
            await Frames.Count(2);
        }
    }

    private static void Send(SDL.SDL_EventType type) => Send(new SDL.SDL_Event { window = new() { type = type } });
    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter is enough, and other
    /// threads may push too.
    /// </summary>
    private static unsafe void Send(SDL.SDL_Event e) => SDL_PushEvent(&e);
    private static void Press(SDL.SDL_Keycode key) =>
        Send(new SDL.SDL_Event { key = new() { type = SDL.SDL_EventType.SDL_EVENT_KEY_DOWN, key = key } });

    /// <summary>
    /// The event holds just a pointer, so the text must outlive this call until the game reads the
    /// event.
    /// </summary>
    private static unsafe void SendComposition(string text) => Send(new SDL.SDL_Event
    {
        edit = new() { type = SDL.SDL_EventType.SDL_EVENT_TEXT_EDITING, text = (byte*)Marshal.StringToCoTaskMemUTF8(text) },
    });

    private static unsafe string TypingArea()
    {
        SDL.SDL_Rect area;
        SDL_GetTextInputArea(Window, &area, null);
        // The space at the end separates the pieces that the typing branch strings together.
        return SDL_TextInputActive(Window) ? $"on from {area.y} to {area.y + area.h} " : "off ";
    }

    /// <summary>False on a machine that lacks even an imitated graphics card.</summary>
    private static unsafe bool UsesCard => SDL_GL_GetCurrentContext() != null;
    /// <summary>
    /// Needs the thread on which the context is current, as UsesCard does.
    /// </summary>
    private static unsafe void ResetCard() => SDL_GL_DestroyContext(SDL_GL_GetCurrentContext());

    /// <summary>Paints the window red, lets only its corner be painted from then on, and pictures be read from a wrong place.</summary>
    private static unsafe void PaintOver()
    {
        ((delegate* unmanaged<float, float, float, float, void>)SDL_GL_GetProcAddress("glClearColor"))(1, 0, 0, 1);
        ((delegate* unmanaged<uint, void>)SDL_GL_GetProcAddress("glClear"))(0x4000);
        ((delegate* unmanaged<uint, void>)SDL_GL_GetProcAddress("glEnable"))(0x0C11);
        ((delegate* unmanaged<int, int, int, int, void>)SDL_GL_GetProcAddress("glScissor"))(0, 0, 1, 1);
        ((delegate* unmanaged<uint, int, void>)SDL_GL_GetProcAddress("glPixelStorei"))(0x0CF3, 1 << 20);
    }

    private static unsafe bool IsPaintedOver()
    {
        uint pixel;
        ((delegate* unmanaged<int, int, int, int, uint, uint, uint*, void>)SDL_GL_GetProcAddress("glReadPixels"))(
            99, 99, 1, 1, 0x1908, 0x1401, &pixel);
        // Red is painted as the bytes FF, 00, 00, FF, which read as a little-endian number give
        // 0xFF0000FF. The point 99, 99 lies outside the one pixel left open, so it stays red
        // unless the game undoes the limit.
        return pixel == 0xFF0000FF;
    }
}
