using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Notices a graphics driver that ends the game while OpenGL opens, for then a mark in the data folder outlives the start. The processor
/// draws for the next week, and then OpenGL is tried again.
/// </summary>
public static class DriverTrial
{
    private static readonly TimeSpan s_week = TimeSpan.FromDays(7);
    private static bool s_isOn;

    /// <summary>Its time is that of the trial.</summary>
    private static FileInfo Mark => new(Files.InData("opengl-trial"));

    /// <summary>
    /// Call it before a window for OpenGL opens. False, with a logged line, if the processor should draw instead. SDL_RENDER_DRIVER has its
    /// way without a trial.
    /// </summary>
    public static bool Begin()
    {
        if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) is { Length: > 0 }) return true;
        var mark = Mark;
        // A mark that lies more than a week ahead is no reason either: the clock was turned back.
        s_isOn = !mark.Exists || (DateTime.UtcNow - mark.LastWriteTimeUtc).Duration() > s_week;
        if (s_isOn) Try(() => File.WriteAllText(mark.FullName, "OpenGL is tried"));
        else
        {
            Log.Warning($"The start of {mark.LastWriteTimeUtc:u} ended while OpenGL opened. "
                + $"The game draws without a graphics card for a week, or until {mark} is deleted");
        }
        return s_isOn;
    }

    /// <summary>
    /// Call it when OpenGL has drawn for a while, is not used after all, or the game ends in order. Windows deletes no file that a scanner
    /// reads, so the next call tries again.
    /// </summary>
    public static void End()
    {
        if (!s_isOn) return;
        Try(Mark.Delete);
        s_isOn = Mark.Exists;
    }

    /// <summary>Where nothing can be written, each start tries OpenGL.</summary>
    private static void Try(Action change)
    {
        try { change(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
