using System.Runtime;

namespace Stages;

/// <summary>What the frames of a steady screen allocate. Those in which a text changes are counted apart.</summary>
/// <param name="Bytes">Allocated by all frames in which no text changed.</param>
/// <param name="Frames">How many of those frames allocated.</param>
/// <param name="TextFrames">How many frames changed a text.</param>
public readonly record struct FrameGarbage(long Bytes, int Frames, int TextFrames)
{
    /// <summary>
    /// Runs <paramref name="frame"/>, which steps and draws, so many times, and again if anything was allocated. Some things allocate only
    /// once, but late: code that is compiled on a busy machine, and the freeing of a picture that an earlier screen has left.
    /// </summary>
    public static FrameGarbage MeasureWhatRepeats(Action frame, int count) =>
        Measure(frame, count) is { Bytes: 0 } clean ? clean : Measure(frame, count);

    private static FrameGarbage Measure(Action frame, int count)
    {
        // A collection in the background falsifies the thread's count by up to 8 KB.
        var latency = GCSettings.LatencyMode;
        GCSettings.LatencyMode = GCLatencyMode.Batch;
        GC.Collect();
        var garbage = new FrameGarbage();
        var texts = Texts();
        for (var i = 0; i < count; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frame();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            var earlier = texts;
            texts = Texts();
            if (!texts.SequenceEqual(earlier)) garbage = garbage with { TextFrames = garbage.TextFrames + 1 };
            else if (bytes > 0) garbage = garbage with { Bytes = garbage.Bytes + bytes, Frames = garbage.Frames + 1 };
        }
        GCSettings.LatencyMode = latency;
        return garbage;
    }

    private static List<string> Texts() => Scenes.FindAll<Label>().ConvertAll(static label => label.Text);
}
