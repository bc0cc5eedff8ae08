namespace Engine;

/// <summary>Facts about the program, and its focus and quit events.</summary>
public static class Application
{
    private const int LastTries = 3;
    private static readonly Version s_built = typeof(Application).Assembly.GetName().Version!;

    /// <summary>The version that was built, and its number among the builds that were given away.</summary>
    public static string Version { get; } = s_built.ToString(3);
    public static int VersionCode { get; } = s_built.Revision;
    /// <summary>Both, as players and reports name them.</summary>
    public static string FullVersion { get; } = s_built.ToString();
    public static string ProductName { get; set; } = "Grill Market";
    public static string PackageId { get; set; } = "com.grillmarket.puzzle";
    /// <summary>The language of the player's system.</summary>
    public static SystemLanguage Language { get; set; } = SystemLanguages.Of(Culture.Display);
    public static bool IsPaused { get; private set; }
    public static bool IsFocused { get; private set; } = true;

    /// <summary>Raised when the window gets the focus (true) or loses it (false). The same value may come twice.</summary>
    public static event Action<bool>? Focused;
    /// <summary>Raised at the last moment to save. The program ends when all listeners have returned.</summary>
    public static event Action? Quitting;

    /// <summary>Ends the program, with the same events as when the window is closed.</summary>
    public static void Quit() => QuitAsked = true;
    public static bool QuitAsked { get; internal set; }

    /// <summary>Opens a web, mail or store address in the player's own program for it. False when there is none, or it fails.</summary>
    public static Task<bool> OpenUrl(string address) => App.Host?.OpenUrl(address) ?? Task.FromResult(false);
    public static string Clipboard { set => App.Host?.SetClipboard(value); }

    internal static void NoticePause(bool paused)
    {
        IsPaused = paused;
        if (paused) Guard.Run(Input.FinishTyping);
        CallOnAll(c => c.OnPause(paused));
        if (paused) Preferences.Flush();
    }

    internal static void NoticeFocus(bool focused)
    {
        IsFocused = focused;
        if (!focused) Input.FeedFocusLost();
        CallOnAll(c => c.OnFocus(focused));
        Raise(Focused, focused);
    }

    internal static void NoticeQuit()
    {
        Preferences.AnnounceEnd();
        Guard.Run(Input.FinishTyping);
        CallOnAll(c => c.OnQuit());
        Quitting.InvokeEach(nameof(Quitting));
        // Where another program locks the file, each try waits two seconds for it. Other failures come at once.
        for (var tries = 0; tries < LastTries && !Preferences.Flush(); tries++) { }
    }

    private static void Raise(Action<bool>? notice, bool value)
    {
        if (notice == null) return;
        foreach (var listener in notice.GetInvocationList().Cast<Action<bool>>()) Guard.Run(() => listener(value), "Notice");
    }

    private static void CallOnAll(Action<Component> hook)
    {
        foreach (var component in Scenes.FindAll<Component>(includeInactive: true))
            if (component is { Created: true, Hooks.AppNotices: true }) Guard.Run(component, hook);
    }

    internal static void Clear()
    {
        Focused = null;
        Quitting = null;
        QuitAsked = false;
        IsPaused = false;
        IsFocused = true;
    }
}
