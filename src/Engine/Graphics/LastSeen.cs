using SkiaSharp;

namespace Engine;

/// <summary>A thing's place on the screen when it was last drawn.</summary>
internal struct LastSeen
{
    private const int RestingFrames = 3;
    private SKMatrix _place;
    private SKSize _size;
    private SKColorFilter? _tint;
    private int _frame, _still;

    /// <summary>Notes the present place; whether the thing has stood there for a while, or was not seen just before.</summary>
    public bool IsAtRest(in SKMatrix place)
    {
        var isNew = _frame == 0 || Time.FrameNumber - _frame > 1;
        _still = isNew ? RestingFrames : place == _place ? _still + 1 : 0;
        _place = place;
        _frame = Time.FrameNumber;
        return _still >= RestingFrames;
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
