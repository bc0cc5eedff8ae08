using Engine;
using Stages;
using static SDL.SDL3;

namespace Workbench;

/// <summary>Measures the memory of a game in a window, drawn by the processor, after every screen has been visited.</summary>
internal static unsafe class MemoryBench
{
    public const string TourCommand = "memory-tour";

    /// <summary>The tour plays in real time and takes over two minutes.</summary>
    /// <param name="meanwhile">Runs beside it.</param>
    public static void Run(Action? meanwhile = null)
    {
        var tour = Task.Run(static () => OwnProcess.Run(TourCommand));
        meanwhile?.Invoke();
        Console.WriteLine("== Memory after every screen, with software drawing");
        Console.Write(tour.Result);
        Bench.Verdict(!tour.Result.Contains(Bench.Missed));
    }

    public static int Tour()
    {
        Log.ConsoleLevel = LogLevel.Error;
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"); // sounds are decoded, also on a machine that cannot play them
        var data = Directory.CreateTempSubdirectory("bench");
        Files.DataFolder = data.FullName;
        Task? visits = null;
        var hasWindow = WindowApp.Run(() =>
        {
            using var windows = SDL_GetWindows()!;
            SDL_SetWindowSize(windows[0], 1080, 1920);
            visits = new ScreenTour().Run();
            visits.GetAwaiter().OnCompleted(Report);
        });
        data.Delete(recursive: true);
        return !hasWindow || visits is { IsCompletedSuccessfully: true } ? 0 : 1;
    }

    private static void Report()
    {
        Bench.Limit($"Resident, {Screen.Width} × {Screen.Height} pixels", Environment.WorkingSet / 1e6, "MB", 300);
        Bench.Row("   pictures", Rasters.Bytes / 1e6, "MB");
        Bench.Row("   texts", TextPictures.Bytes / 1e6, "MB");
        Bench.Row("   managed heap", GC.GetGCMemoryInfo().TotalCommittedBytes / 1e6, "MB");
        Application.Quit();
    }
}
