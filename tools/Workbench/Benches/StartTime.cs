using System.Diagnostics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Workbench;

/// <summary>Measures whole programs from their start to their first picture, beside one that only opens a window.</summary>
internal static unsafe class StartTime
{
    private const int Runs = 7;

    public static int Compare()
    {
        Console.WriteLine("== Cold start");
        if (!ShowEmpty())
        {
            Console.WriteLine("There is no display to measure it on");
            return 0;
        }
        var empty = Fastest("empty");
        var board = Fastest("board");
        var game = Fastest("game");
        Bench.Row("Start to an empty window", empty, "ms");
        Bench.Row("Start to the first picture of a board", board, "ms");
        Bench.Limit("   later than the empty window", board - empty, "ms", 700);
        Bench.Row("Start to the game's first picture", game, "ms");
        Bench.Limit("   later than the empty window", game - empty, "ms", 500);
        return 0;
    }

    /// <summary>Opens one kind of window and ends with its first picture.</summary>
    public static int Show(string kind)
    {
        Files.DataFolder = Path.Combine(Path.GetTempPath(), "grill-market-bench");
        if (kind == "empty") return ShowEmpty() ? 0 : 1;
        return WindowApp.Run(kind == "board" ? ShowBoard : ShowGame) ? 0 : 1;

        static void ShowGame()
        {
            Desktop.Services.OutsideServices.Plug();
            LiveOps.GameScenes.Open();
            Application.Quit();
        }

        static void ShowBoard()
        {
            Stages.BoardLikeStages.Full.Show();
            Application.Quit();
        }
    }

    private static double Fastest(string kind)
    {
        var best = double.MaxValue;
        for (var i = 0; i < Runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            OwnProcess.Run("first-picture", kind);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    private static bool ShowEmpty()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return false;
        var window = SDL_CreateWindow("Empty", 540, 960, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var gl = SDL_GL_CreateContext(window);
        SDL_GL_SwapWindow(window);
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_Quit();
        return true;
    }
}
