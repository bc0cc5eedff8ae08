/*
 * Times new processes until they report a picture, and limits how much later than an empty window
 * a board and the game may be. Compare starts each kind in turn through Measure, which launches
 * the program with ShowCommand; in that process Show opens the window and prints the Shown line,
 * for which Measure waits on the other end of the pipe.
 */
using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Workbench;

/// <summary>Measures whole programs from their start to their first picture, beside one that opens an empty window.</summary>
internal static unsafe class StartTime
{
    public const string ShowCommand = "first-picture";
    private const string Shown = "The first picture is shown";
    private const int Rounds = 9;
    /// <summary>
    /// Compare looks the times up by these words and Show branches on them; Show takes a word other
    /// than "empty" and "board" for the game.
    /// </summary>
    private static readonly string[] s_kinds = ["empty", "board", "game"];

    public static int Compare()
    {
        Console.WriteLine("== Cold start");
        // Only a test for a display, as the timed windows belong to other processes. Without one
        // the exit code stays as earlier benches left it.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.WriteLine("There is no display to measure it on");
            return Bench.ExitCode;
        }
        SDL_Quit();
        // In turns, so that all meet the same load on the machine.
        var times = Enumerable.Range(0, Rounds).SelectMany(static _ => s_kinds).ToLookup(static kind => kind, Measure);
        var empty = times["empty"].Min();
        Bench.Row("Start to an empty window", empty, "ms");
        // The quickest of nine runs is the least disturbed. If the empty window takes 100 and the
        // board 650, the board is 550 later and holds the limit of 700.
        Bench.Limit("A board's first picture, later by", times["board"].Min() - empty, "ms", 700);
        Bench.Limit("The game's first picture, later by", times["game"].Min() - empty, "ms", 450);
        return Bench.ExitCode;
    }

    /// <summary>Opens one kind of window and ends with its first picture.</summary>
    public static int Show(string kind, string dataFolder)
    {
        Files.DataFolder = dataFolder;
        if (kind == "empty") return ShowEmpty();
        // The handler has to be in place before WindowApp.Run, which returns only when the
        // window's program ends.
        WindowApp.FirstPictureShown += static () =>
        {
            Console.WriteLine(Shown);
            Application.Quit();
        };
        return WindowApp.Run(kind == "board" ? ShowBoard : ShowGame) ? 0 : 1;

        static void ShowBoard() => Stages.BoardLikeStages.Full.Show();

        static void ShowGame()
        {
            Desktop.Services.OutsideServices.Plug();
            LiveOps.GameScenes.Open();
        }
    }

    /// <summary>Milliseconds until a new process, which has no saved game, says that its first picture is shown.</summary>
    private static double Measure(string kind)
    {
        var data = Directory.CreateTempSubdirectory("bench");
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(OwnProcess.Describe(ShowCommand, kind, data.FullName))!;
        // Other output is skipped. A null line means that the process closed its output without
        // reporting a picture.
        while (process.StandardOutput.ReadLine() is var line and not Shown)
            if (line == null) throw new InvalidOperationException($"\"{kind}\" showed no picture");
        var time = Stopwatch.GetElapsedTime(start);
        // Emptying the pipe first keeps the process from blocking on a full one while this waits
        // for its exit. Its folder is deleted only after that.
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        data.Delete(recursive: true);
        return time.TotalMilliseconds;
    }

    private static int ShowEmpty()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        if (Display.MayUseGraphicsCard())
        {
            var window = SDL_CreateWindow("Empty", 540, 960, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            SDL_GL_CreateContext(window);
            SDL_GL_SwapWindow(window);
        }
        else
        {
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
            var window = SDL_CreateWindow("Empty", 540, 960, 0);
            SDL_GetWindowSurface(window);
            SDL_UpdateWindowSurface(window);
        }
        // Printed after the window has been presented and before SDL_Quit, so that closing down is
        // not timed.
        Console.WriteLine(Shown);
        SDL_Quit();
        return 0;
    }
}
