using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>Scales an upright picture several times as fast as Skia does without a graphics card, and just as smoothly.</summary>
internal static unsafe class ScaledPixels
{
    private const int One = 1 << 16;

    /// <summary>Computes an area of the device.</summary>
    /// <param name="from">The picture, with a transparent rim. An opaque one has none, and fills the area.</param>
    /// <param name="back">Leads from the device to the picture's pixels.</param>
    /// <param name="factors">Tint the picture, in 256ths.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // the first frame is as large as all others
    public static void Scale(Raster from, in SKMatrix back, Vector128<ushort> factors, SKRectI area, in ComputedPicture to)
    {
        var (source, sourceRow) = from.Pixels;
        var (width, height) = (from.Image.Width, from.Image.Height);
        var start = back.ScaleX * (area.Left + .5f) + back.TransX - .5f;
        // The picture's pixels that the area shows, in one row between two of the picture's.
        var first = Math.Clamp((int)start, 0, width - 1);
        var end = Math.Clamp((int)(start + area.Width * back.ScaleX) + 2, first + 1, width);
        Span<uint> mixed = stackalloc uint[end - first + 1];
        for (var y = 0; y < area.Height; y++)
        {
            var top = Math.Clamp(back.ScaleY * (area.Top + y + .5f) + back.TransY - .5f, 0, height - 1.01f);
            var upper = (byte*)source + (nint)(int)top * sourceRow;
            var lower = upper + sourceRow;
            var share = (ushort)(256 * (top - (int)top));
            Mix(new((uint*)upper + first, end - first), new((uint*)lower + first, end - first), share, mixed);
            mixed[^1] = mixed[^2];
            var row = new Span<uint>((uint*)(to.First + (nint)y * to.RowBytes), area.Width);
            Stretch(mixed, (int)((start - first) * One), (int)(back.ScaleX * One), factors, row);
        }
    }

    /// <param name="share">Of the lower row, in 256ths.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Mix(ReadOnlySpan<uint> upper, ReadOnlySpan<uint> lower, ushort share, Span<uint> to)
    {
        var (ofUpper, ofLower) = (Vector256.Create((ushort)(256 - share)), Vector256.Create(share));
        var x = 0;
        for (; x <= upper.Length - Vector256<uint>.Count; x += Vector256<uint>.Count)
        {
            var (aLow, aHigh) = Vector256.Widen(Vector256.Create(upper[x..]).AsByte());
            var (bLow, bHigh) = Vector256.Widen(Vector256.Create(lower[x..]).AsByte());
            var low = (aLow * ofUpper + bLow * ofLower) >>> 8;
            var high = (aHigh * ofUpper + bHigh * ofLower) >>> 8;
            Vector256.Narrow(low, high).AsUInt32().CopyTo(to[x..]);
        }
        for (; x < upper.Length; x++)
        {
            var a = Vector128.WidenLower(Vector128.CreateScalarUnsafe(upper[x]).AsByte()) * ofUpper.GetLower();
            var b = Vector128.WidenLower(Vector128.CreateScalarUnsafe(lower[x]).AsByte()) * ofLower.GetLower();
            to[x] = Vector128.Narrow((a + b) >>> 8, default).AsUInt32().ToScalar();
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Stretch(ReadOnlySpan<uint> from, int start, int step, Vector128<ushort> factors, Span<uint> to)
    {
        var half = Vector128.Create((ushort)128);
        var last = (from.Length - 1) * One - 1;
        fixed (uint* pixels = from)
        {
            for (var x = 0; x < to.Length; x++, start += step)
            {
                var at = Math.Clamp(start, 0, last);
                var pair = Vector128.WidenLower(Vector128.CreateScalarUnsafe(*(ulong*)(pixels + (at >> 16))).AsByte());
                pair *= TurnedPixels.Weights[at >> 8 & 255];
                var both = (pair + Vector128.Shuffle(pair.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16() + half) >>> 8;
                both = both * factors + half >>> 8;
                to[x] = Vector128.Narrow(both, both).AsUInt32().ToScalar();
            }
        }
    }
}
