using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns a picture about five times as fast as Skia does without a graphics card, and just as smoothly.</summary>
internal static unsafe class TurnedPixels
{
    private const int One = 1 << 16;
    /// <summary>The share of a pixel that sampling keeps away from the edges. They are transparent.</summary>
    private const double Rim = .05;

    /// <summary>The weights of two neighbouring pixels, four channels each, for every 256th between them.</summary>
    public static readonly Vector128<ushort>[] Weights = [.. Enumerable.Range(0, 256).Select(static right =>
    {
        var (l, r) = ((ushort)(256 - right), (ushort)right);
        return Vector128.Create(l, l, l, l, r, r, r, r);
    })];

    /// <summary>Computes an area of the device.</summary>
    /// <param name="from">The picture, with a transparent rim.</param>
    /// <param name="back">Leads from the device to the picture's pixels.</param>
    /// <param name="factors">Tint the picture, in 256ths.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // the first frame is as large as all others
    public static void Turn(Raster from, in SKMatrix back, Vector128<ushort> factors, SKRectI area, in ComputedPicture to)
    {
        if (back is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 })
        {
            ScaledPixels.Scale(from, back, factors, area, to);
            return;
        }
        var (source, sourceRow) = from.Pixels;
        var half = Vector128.Create((ushort)128);
        var stepX = (int)(back.ScaleX * One);
        var stepY = (int)(back.SkewY * One);
        for (var y = 0; y < area.Height; y++)
        {
            var row = (uint*)(to.First + (nint)y * to.RowBytes);
            // Where the row's first pixel lies in the picture, and between which pixels the row crosses that.
            var left = back.ScaleX * (area.Left + .5) + back.SkewX * (area.Top + y + .5) + back.TransX - .5;
            var top = back.SkewY * (area.Left + .5) + back.ScaleY * (area.Top + y + .5) + back.TransY - .5;
            var (first, end) = (0.0, (double)area.Width);
            Limit(left, back.ScaleX, from.Image.Width, ref first, ref end);
            Limit(top, back.SkewY, from.Image.Height, ref first, ref end);
            var x = Math.Min((int)Math.Ceiling(first), area.Width);
            var stop = Math.Clamp((int)Math.Ceiling(end), x, area.Width);
            new Span<uint>(row, x).Clear();
            new Span<uint>(row + stop, area.Width - stop).Clear();

            var atX = (int)((left + x * (double)back.ScaleX) * One);
            var atY = (int)((top + x * (double)back.SkewY) * One);
            for (; x < stop; x++, atX += stepX, atY += stepY)
            {
                var pixel = (byte*)source + (nint)(atY >> 16) * sourceRow + (atX >> 16) * 4;
                var lower = (ushort)(atY >> 8 & 255);
                var upperPair = Vector128.WidenLower(Vector128.CreateScalarUnsafe(*(ulong*)pixel).AsByte());
                var lowerPair = Vector128.WidenLower(Vector128.CreateScalarUnsafe(*(ulong*)(pixel + sourceRow)).AsByte());
                var pair = (upperPair * Vector128.Create((ushort)(256 - lower)) + lowerPair * Vector128.Create(lower)) >>> 8;
                pair *= Weights[atX >> 8 & 255];
                var mixed = (pair + Vector128.Shuffle(pair.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16()) >>> 8;
                mixed = mixed * factors + half >>> 8;
                row[x] = Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
            }
        }
    }

    /// <summary>Narrows the range of steps to those that stay within the picture along one of its axes.</summary>
    private static void Limit(double start, double step, int size, ref double first, ref double end)
    {
        var (low, high) = (Rim, size - 1 - Rim);
        if (Math.Abs(step) < 1e-9)
        {
            if (start < low || start > high) end = first;
            return;
        }
        var (near, far) = step > 0 ? (low, high) : (high, low);
        first = Math.Max(first, (near - start) / step);
        end = Math.Min(end, (far - start) / step);
    }
}
