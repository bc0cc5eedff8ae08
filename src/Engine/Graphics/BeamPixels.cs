using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Cuts a fan of beams out of a picture, several times as fast as a clip with smooth edges. Between its edges a row of a beam is copied;
/// only the pixels on them are computed.
/// </summary>
internal static unsafe class BeamPixels
{
    /// <summary>An edge that lies so flat crosses a row nowhere.</summary>
    private const float Flat = 1e-4f;

    /// <summary>Computes an area of the device.</summary>
    /// <param name="from">The picture, drawn pixel by pixel with its first one at <paramref name="corner"/>.</param>
    /// <param name="edges">The directions of each beam's two edges, as the device sees them.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Cut(Raster from, SKPointI corner, Vector2 middle, ReadOnlySpan<(Vector2 First, Vector2 Last)> edges, SKRectI area,
        ComputedPicture to)
    {
        var (source, sourceRow) = from.Pixels;
        for (var y = 0; y < area.Height; y++)
        {
            var row = new Span<uint>((uint*)(to.Address + (nint)y * to.RowBytes), area.Width);
            var light = new ReadOnlySpan<uint>(
                (uint*)(source + (nint)(area.Top + y - corner.Y) * sourceRow) + area.Left - corner.X, area.Width);
            row.Clear();
            var down = area.Top + y + .5f - middle.Y;
            foreach (var (first, last) in edges)
            {
                // A pixel's distances from both edges, each growing by a constant from pixel to pixel.
                var start = area.Left + .5f - middle.X;
                var (fromFirst, firstStep) = (first.X * down - first.Y * start, -first.Y);
                var (fromLast, lastStep) = (last.Y * start - last.X * down, last.Y);
                var (left, right) = (0f, (float)area.Width);
                Narrow(fromFirst + .5f, firstStep, ref left, ref right);
                Narrow(fromLast + .5f, lastStep, ref left, ref right);
                if (left >= right) continue;
                var (innerLeft, innerRight) = (left, right);
                Narrow(fromFirst - .5f, firstStep, ref innerLeft, ref innerRight);
                Narrow(fromLast - .5f, lastStep, ref innerLeft, ref innerRight);

                var x = (int)MathF.Ceiling(left);
                var end = Math.Min((int)MathF.Ceiling(right), area.Width);
                var inner = innerLeft < innerRight ? Math.Clamp((int)MathF.Ceiling(innerLeft), x, end) : end;
                var innerEnd = innerLeft < innerRight ? Math.Clamp((int)innerRight + 1, inner, end) : end;
                Fade(row[x..inner], light[x..], fromFirst + firstStep * x, firstStep, fromLast + lastStep * x, lastStep);
                light[inner..innerEnd].CopyTo(row[inner..]);
                Fade(row[innerEnd..end], light[innerEnd..], fromFirst + firstStep * innerEnd, firstStep, fromLast + lastStep * innerEnd, lastStep);
            }
        }
    }

    /// <summary>Narrows the range to where a value that changes by a constant step is not negative.</summary>
    private static void Narrow(float value, float step, ref float left, ref float right)
    {
        if (MathF.Abs(step) < Flat)
        {
            if (value < 0) right = left;
            return;
        }
        var zero = -value / step;
        if (step > 0) left = MathF.Max(left, zero);
        else right = MathF.Min(right, zero);
    }

    /// <summary>Computes the pixels that an edge crosses.</summary>
    private static void Fade(Span<uint> row, ReadOnlySpan<uint> light, float fromFirst, float firstStep, float fromLast, float lastStep)
    {
        for (var x = 0; x < row.Length; x++, fromFirst += firstStep, fromLast += lastStep)
        {
            var share = Vector128.Create((ushort)(256 * Math.Clamp(MathF.Min(fromFirst, fromLast) + .5f, 0, 1)));
            var channels = Vector128.WidenLower(Vector128.CreateScalarUnsafe(light[x]).AsByte()) * share >>> 8;
            // In the middle of the fan the beams meet, and the brightest counts.
            row[x] = Math.Max(row[x], Vector128.Narrow(channels, channels).AsUInt32().ToScalar());
        }
    }
}
