using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The computing that a frame asks for while it is recorded. All cores do it together once the recording is complete, and a recording
/// that is begun anew costs nothing.
/// </summary>
internal static class ComputedStrips
{
    private const int Pixels = 1 << 15;
    private static readonly List<Strip> s_all = [];
    private static readonly List<(Vector2 First, Vector2 Last)> s_edges = [];

    /// <summary>Some rows of a computed picture.</summary>
    /// <param name="Back">For a turned picture, with the factors.</param>
    /// <param name="Beams">For one that is cut.</param>
    /// <param name="Edges">Where their edges lie in the list.</param>
    private readonly record struct Strip(
        Raster From, SKRectI Area, ComputedPicture To, SKMatrix Back, Vector128<ushort> Factors, BeamFan Beams, Range Edges);

    /// <summary>The canvas of the recording. Null while frames are drawn directly.</summary>
    public static SKCanvas? Recording { get; set; }
    public static int Count => s_all.Count;

    public static void Clear()
    {
        s_all.Clear();
        s_edges.Clear();
    }

    public static void AddTurned(Raster from, in SKMatrix back, Vector128<ushort> factors, SKRectI area, in ComputedPicture to) =>
        Add(new(from, area, to, back, factors, default, default));

    public static void AddBeams(Raster from, in BeamFan fan, ReadOnlySpan<(Vector2 First, Vector2 Last)> edges, SKRectI area,
        in ComputedPicture to)
    {
        var start = s_edges.Count;
        s_edges.AddRange(edges);
        Add(new(from, area, to, default, default, fan, start..s_edges.Count));
    }

    private static void Add(in Strip whole)
    {
        var area = whole.Area;
        var rows = Pixels / area.Width + 1;
        for (var top = area.Top; top < area.Bottom; top += rows)
        {
            s_all.Add(whole with
            {
                Area = new(area.Left, top, area.Right, Math.Min(top + rows, area.Bottom)),
                To = whole.To.Below(top - area.Top),
            });
        }
    }

    /// <summary>Computes one, on any thread. There nobody else would catch an exception.</summary>
    public static void Compute(int index)
    {
        try { Compute(CollectionsMarshal.AsSpan(s_all)[index]); }
        catch (Exception error) { MainThread.Post(() => Log.Exception(error, "A computed picture")); }
    }

    private static void Compute(in Strip strip)
    {
        var edges = CollectionsMarshal.AsSpan(s_edges)[strip.Edges];
        if (edges.IsEmpty) TurnedPixels.Turn(strip.From, strip.Back, strip.Factors, strip.Area, strip.To);
        else BeamPixels.Cut(strip.From, strip.Beams, edges, strip.Area, strip.To);
    }
}
