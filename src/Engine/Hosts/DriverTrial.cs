using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Notices a graphics driver that ends the game while OpenGL opens, for then a mark in the data folder outlives the start. The processor
/// draws for the next week, and then OpenGL is tried again.
/// </summary>
public static class DriverTrial
{
    /// <summary>The week ends after so many starts too: the clock may have been turned back, or begin anew with each.</summary>
    private const int MostStarts = 100;
    private static readonly TimeSpan s_week = TimeSpan.FromDays(7);
    private static bool s_isOn;

    /// <summary>Its time is that of the trial, and its length counts the starts since then.</summary>
    private static FileInfo Mark => new(Files.InData("opengl-trial"));

    /// <summary>
    /// Call it before a window for OpenGL opens. False, with a logged line, if the processor should draw instead. SDL_RENDER_DRIVER has its
    /// way without a trial.
    /// </summary>
    public static bool Begin()
    {
        if (SDL_GetHint(SDL_HINT_RENDER_DRIVER) is { Length: > 0 }) return true;
        var mark = Mark;
        s_isOn = !mark.Exists || DateTime.UtcNow - mark.LastWriteTimeUtc > s_week || mark.Length > MostStarts;
        if (s_isOn)
        {
            Try(() => File.WriteAllText(mark.FullName, "."));
            return true;
        }
        var begun = mark.LastWriteTimeUtc;
        Log.Warning($"The start of {begun:u} ended while OpenGL opened. The processor draws for a week, or until {mark} is deleted");
        Try(() =>
        {
            File.AppendAllText(mark.FullName, ".");
            mark.LastWriteTimeUtc = begun;
        });
        return false;
    }

    /// <summary>Call it when OpenGL has drawn for a while, is not used after all, or the game ends in order.</summary>
    public static void End()
    {
        if (!s_isOn) return;
        s_isOn = false;
        Try(Mark.Delete);
    }

    /// <summary>Where nothing can be written, each start tries OpenGL.</summary>
    private static void Try(Action change)
    {
        try { change(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
