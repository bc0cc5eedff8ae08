using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Memory for large pictures. The first write into fresh memory takes longer than most drawing, so another thread does it; the pixels may
/// be used meanwhile.
/// </summary>
internal sealed unsafe class FreshPixels : IDisposable
{
    private const int PageBytes = 4096;
    private readonly Task _touching;

    public FreshPixels(SKImageInfo info)
    {
        Info = info;
        First = (nint)NativeMemory.Alloc((nuint)info.BytesSize64);
        _touching = Task.Run(Touch);
    }

    public SKImageInfo Info { get; }
    /// <summary>The address of the first pixel.</summary>
    public nint First { get; }
    public bool IsTouched => _touching.IsCompleted;

    /// <summary>Writes to each page without changing it.</summary>
    private void Touch()
    {
        for (var at = 0; at < Info.BytesSize; at += PageBytes) Interlocked.Or(ref *(int*)(First + at), 0);
    }

    public void Dispose()
    {
        _touching.Wait();
        NativeMemory.Free((void*)First);
    }
}
