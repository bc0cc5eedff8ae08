using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The memory of one picture's pixels. Some of what is disposed is kept and lent again, for the first write into fresh memory takes as
/// long as drawing a small picture, and holds up other threads that do the same.
/// </summary>
internal sealed unsafe class PixelMemory : IDisposable
{
    private const int KeptFrom = 64 << 10, Step = 32 << 10, MostSpareBytes = 10 << 20;
    private static readonly Lock s_lock = new();
    private static readonly List<PixelMemory> s_spare = []; // the longest unused first
    private static long s_spareBytes;

    private PixelMemory(int bytes)
    {
        Bytes = bytes;
        First = (nint)NativeMemory.Alloc((nuint)bytes);
    }

    ~PixelMemory() => NativeMemory.Free((void*)First);

    /// <summary>The address of the first pixel.</summary>
    public nint First { get; }
    public int Bytes { get; }

    /// <summary>Lends empty pixels, on any thread.</summary>
    public static PixelMemory Take(SKImageInfo info)
    {
        var bytes = info.BytesSize;
        var memory = TakeSpare(bytes) ?? new(bytes < KeptFrom ? bytes : (bytes + Step - 1) / Step * Step);
        NativeMemory.Clear((void*)memory.First, (nuint)bytes);
        return memory;
    }

    /// <summary>An image of pixels that lie here. It disposes this memory at its own end.</summary>
    public SKImage ToImage(SKPixmap pixels) => SKImage.FromPixels(pixels, static (_, memory) => ((PixelMemory)memory).Dispose(), this);

    public void Dispose()
    {
        if (Bytes is < KeptFrom or > MostSpareBytes)
        {
            Free();
            return;
        }
        lock (s_lock)
        {
            s_spare.Add(this);
            s_spareBytes += Bytes;
        }
        while (TakeSurplus() is { } surplus) surplus.Free();
    }

    /// <summary>The longest unused, if there is too much.</summary>
    private static PixelMemory? TakeSurplus()
    {
        lock (s_lock) return s_spareBytes > MostSpareBytes ? RemoveSpare(0) : null;
    }

    /// <summary>The smallest that is large enough, unless too much of it would lie idle.</summary>
    private static PixelMemory? TakeSpare(int bytes)
    {
        if (bytes < KeptFrom) return null;
        lock (s_lock)
        {
            var best = -1;
            for (var i = 0; i < s_spare.Count; i++)
            {
                var size = s_spare[i].Bytes;
                if (size >= bytes && size <= bytes + bytes / 4 + Step && (best < 0 || size < s_spare[best].Bytes)) best = i;
            }
            return best < 0 ? null : RemoveSpare(best);
        }
    }

    private static PixelMemory RemoveSpare(int index)
    {
        var memory = s_spare[index];
        s_spare.RemoveAt(index);
        s_spareBytes -= memory.Bytes;
        return memory;
    }

    private void Free()
    {
        NativeMemory.Free((void*)First);
        GC.SuppressFinalize(this);
    }
}
