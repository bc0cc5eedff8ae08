using SkiaSharp;

namespace Engine;

/// <summary>Where on the screen an object was last drawn.</summary>
internal struct LastSeen
{
    private const int RestingFrames = 3;
    private const float FastPixels = 5;
    private SKMatrix _place;
    private SKSize _size;
    private SKColorFilter? _tint;
    private int _frame, _still;
    private int _shownSince, _shownLast;

    /// <summary>True if the object showed no picture in the last frame.</summary>
    public readonly bool IsComing => Time.FrameNumber - _shownLast > 1 || _shownSince == Time.FrameNumber;

    /// <summary>True while it hardly shows: it fades or slides in or out.</summary>
    public bool IsFaint { get; set; }

    public void NoteShown()
    {
        if (Time.FrameNumber - _shownLast > 1) _shownSince = Time.FrameNumber;
        _shownLast = Time.FrameNumber;
    }

    /// <summary>Records the present matrix. True if the object has not moved for a while, or was not drawn just before.</summary>
    public bool IsAtRest(in SKMatrix place)
    {
        var isNew = _frame == 0 || Time.FrameNumber - _frame > 1;
        _still = isNew ? RestingFrames : HasSamePixels(place) ? _still + 1 : 0;
        _place = place;
        _frame = Time.FrameNumber;
        return _still >= RestingFrames;
    }

    /// <summary>
    /// A thing that slides by whole pixels looks the same in each place, so it counts as resting. Nobody sees whether a fast one does.
    /// </summary>
    private readonly bool HasSamePixels(in SKMatrix place)
    {
        if (place == _place) return true;
        var (x, y) = (place.TransX - _place.TransX, place.TransY - _place.TransY);
        return place with { TransX = _place.TransX, TransY = _place.TransY } == _place
            && (IsWhole(x) && IsWhole(y) || MathF.Abs(x) + MathF.Abs(y) > FastPixels);

        static bool IsWhole(float pixels) => MathF.Abs(pixels - MathF.Round(pixels)) < .02f;
    }

    public bool KeepsTint(SKColorFilter tint)
    {
        var same = _tint == tint || _tint == null;
        _tint = tint;
        return same;
    }

    public bool KeepsSize(SKSize size)
    {
        var same = _size == size || _size == SKSize.Empty;
        _size = size;
        return same;
    }
}
