using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>A fan of beams that lets a picture of light through.</summary>
/// <param name="Light">Where the picture lies on the device.</param>
/// <param name="Reach">How far the corners of each beam are from the middle.</param>
internal readonly record struct BeamFan(SKRect Light, Vector2 Middle, float Reach);

/// <summary>
/// Cuts a fan of beams out of a picture, several times as fast as a clip with smooth edges. Between its edges a row of a beam is copied;
/// only the pixels on them are computed.
/// </summary>
internal static unsafe class BeamPixels
{
    /// <summary>How deep a row's pixels lie inside of an edge. It grows by a constant from pixel to pixel.</summary>
    private readonly record struct Depth(float First, float Step)
    {
        /// <summary>An edge that lies so flat crosses a row nowhere.</summary>
        private const float Flat = 1e-4f;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float At(int x) => First + Step * x;

        /// <summary>Narrows the range to where it is at least this deep.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Narrow(float least, ref float left, ref float right)
        {
            if (MathF.Abs(Step) < Flat)
            {
                if (First < least) right = left;
                return;
            }
            var crossing = (least - First) / Step;
            if (Step > 0) left = MathF.Max(left, crossing);
            else right = MathF.Min(right, crossing);
        }
    }

    /// <summary>A beam's three edges as a row crosses them.</summary>
    private readonly record struct Beam(Depth First, Depth Last, Depth End)
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float At(int x) => MathF.Min(End.At(x), MathF.Min(First.At(x), Last.At(x)));

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public (int From, int To) Range(float least, int from, int to)
        {
            var (left, right) = ((float)from, (float)to);
            First.Narrow(least, ref left, ref right);
            Last.Narrow(least, ref left, ref right);
            End.Narrow(least, ref left, ref right);
            return left < right ? ((int)MathF.Ceiling(left), Math.Min((int)right + 1, to)) : (to, to);
        }
    }

    /// <summary>Computes an area of the device.</summary>
    /// <param name="edges">The directions of each beam's two edges, as the device sees them.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Cut(Raster from, in BeamFan fan, ReadOnlySpan<(Vector2 First, Vector2 Last)> edges, SKRectI area,
        in ComputedPicture to)
    {
        var (source, sourceRow) = from.Pixels;
        var (width, height) = (from.Image.Width, from.Image.Height);
        var (stepX, stepY) = (width / fan.Light.Width, height / fan.Light.Height);
        Span<uint> stretched = (stepX, stepY) == (1, 1) ? default : stackalloc uint[area.Width];
        for (var y = 0; y < area.Height; y++)
        {
            var row = new Span<uint>((uint*)(to.First + (nint)y * to.RowBytes), area.Width);
            row.Clear();
            var (right, down) = (area.Left + .5f, area.Top + y + .5f);
            var sourceY = Math.Clamp((int)((down - fan.Light.Top) * stepY), 0, height - 1);
            scoped var light = new ReadOnlySpan<uint>((uint*)(source + (nint)sourceY * sourceRow), width);
            if (stretched.IsEmpty) light = light.Slice(area.Left - (int)fan.Light.Left, area.Width);
            else
            {
                Stretch(light, (right - fan.Light.Left) * stepX, stepX, stretched);
                light = stretched;
            }
            foreach (var edge in edges)
            {
                var beam = Across(edge.First, edge.Last, right - fan.Middle.X, down - fan.Middle.Y, fan.Reach);
                var (start, end) = beam.Range(-.5f, 0, row.Length);
                var (inner, innerEnd) = beam.Range(.5f, start, end);
                Fade(beam, light, row, start, inner);
                light[inner..innerEnd].CopyTo(row[inner..]);
                Fade(beam, light, row, innerEnd, end);
            }
        }
    }

    /// <param name="right">The row's first pixel, as seen from the middle of the fan.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Beam Across(Vector2 first, Vector2 last, float right, float down, float reach)
    {
        var along = Vector2.Normalize(first + last);
        return new(
            new(first.X * down - first.Y * right, -first.Y),
            new(last.Y * right - last.X * down, last.Y),
            new(reach * Vector2.Dot(first, along) - along.X * right - along.Y * down, -along.X));
    }

    /// <summary>Light has no edges that would need smoothing.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Stretch(ReadOnlySpan<uint> from, float start, float step, Span<uint> to)
    {
        for (var x = 0; x < to.Length; x++) to[x] = from[Math.Clamp((int)(start + x * step), 0, from.Length - 1)];
    }

    /// <summary>Computes the pixels that an edge crosses.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Fade(in Beam beam, ReadOnlySpan<uint> light, Span<uint> row, int start, int end)
    {
        for (var x = start; x < end; x++)
        {
            var share = Vector128.Create((ushort)(256 * Math.Clamp(beam.At(x) + .5f, 0, 1)));
            var channels = Vector128.WidenLower(Vector128.CreateScalarUnsafe(light[x]).AsByte()) * share >>> 8;
            // In the middle of the fan the beams meet, and the brightest counts.
            row[x] = Math.Max(row[x], Vector128.Narrow(channels, channels).AsUInt32().ToScalar());
        }
    }
}
