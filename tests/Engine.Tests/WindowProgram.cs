using static SDL.SDL3;

namespace EngineTests;

/// <summary>A game in a real window host, for tests of what happens to it from outside. It never saves by itself.</summary>
internal static class WindowProgram
{
    /// <summary>Says "playing" after some frames, and lets it happen.</summary>
    public static void Play(string folder, string fate)
    {
        Files.DataFolder = folder;
        WindowApp.Run(() =>
        {
            Preferences.Set("coins", 7);
            _ = Happen(fate);
        });
    }

    private static async Task Happen(string fate)
    {
        await Frames.Count(5);
        if (fate == "failure") new Thread(static () => throw new InvalidOperationException("on another thread")).Start();
        if (fate == "reset")
        {
            var usedCard = UsesCard;
            ResetCard();
            await Frames.Count(5);
            if (UsesCard == usedCard) Preferences.Set("draws", true);
            Application.Quit();
        }
        Console.WriteLine("playing");
    }

    /// <summary>False on a machine that lacks even an imitated graphics card.</summary>
    private static unsafe bool UsesCard => SDL_GL_GetCurrentContext() != null;
    private static unsafe void ResetCard() => SDL_GL_DestroyContext(SDL_GL_GetCurrentContext());
}
