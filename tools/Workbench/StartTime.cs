/*
 * Times processes that show an empty window or a board, and prints the fastest of each and their
 * difference, which leaves out the cost they share. Compare first opens the empty window in its
 * own process, and ends early with 0 if SDL video does not start.
 */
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
        Bench.Row("Start to an empty window", empty, "ms");
        Bench.Row("Start to the first picture of a board", board, "ms");
        Bench.Row("Difference", board - empty, "ms", "at most 700");
        return 0;
    }

    /// <summary>Opens one kind of window and ends with its first picture.</summary>
    public static int Show(string kind)
    {
        // Any kind but "empty" shows the board.
        return (kind == "empty" ? ShowEmpty() : WindowApp.Run(ShowBoard)) ? 0 : 1;

        static void ShowBoard()
        {
            Stages.BoardLikeStages.Full.Show();
            Application.Quit();
        }
    }

    private static double Fastest(string kind)
    {
        // Other work on the machine mostly lengthens a run, so the least time is the steadiest
        // measure.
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
        // The swap presents the first picture. The context then goes before its window, and both
        // before SDL_Quit.
        SDL_GL_SwapWindow(window);
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_Quit();
        return true;
    }
}
