using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Memory for large pictures. The first write into fresh memory takes longer than most drawing, so another thread does it; the pixels may
/// be used meanwhile. Memory that nothing is written to costs nothing.
/// </summary>
internal sealed unsafe class FreshPixels : IDisposable
{
    private const int PageBytes = 4096;
    private readonly Task _touching;

    /// <param name="rows">How many of them are touched.</param>
    public FreshPixels(SKImageInfo info, int rows)
    {
        Info = info;
        First = (nint)NativeMemory.Alloc((nuint)info.BytesSize64);
        _touching = Task.Run(() => Touch(rows * info.RowBytes));
    }

    public SKImageInfo Info { get; }
    /// <summary>The address of the first pixel.</summary>
    public nint First { get; }
    public bool IsTouched => _touching.IsCompleted;

    /// <summary>Writes to each page without changing it.</summary>
    private void Touch(int bytes)
    {
        for (var at = 0; at < bytes; at += PageBytes) Interlocked.Or(ref *(int*)(First + at), 0);
    }

    public void Dispose()
    {
        _touching.Wait();
        NativeMemory.Free((void*)First);
    }
}
