using SkiaSharp;

namespace Engine;

// What lies behind an opaque picture as large as the window is not painted. The thing that filled the window in the last frame is expected
// to do so again; if it does not, the frame is drawn once more, as a whole.
public sealed partial class DrawContext
{
    private const float Tolerance = .001f;
    /// <summary>The last thing that has filled the window in this frame.</summary>
    private Transform? _filler;
    private Transform? _cover;
    private bool _isBehindCover;
    /// <summary>The canvas's saves outside of all clips.</summary>
    private int _unclipped;

    /// <summary>Paints nothing until the expected cover has its turn. False when none is expected.</summary>
    internal bool BeginBehindCover()
    {
        _cover = _filler;
        _filler = null;
        if (_cover is not { Owner.ActiveInHierarchy: true }) return false;
        StopPainting();
        _unclipped = _saved;
        return _isBehindCover = true;
    }

    /// <summary>False when nothing has filled the window after all.</summary>
    internal bool EndBehindCover()
    {
        if (_isBehindCover) LeaveCover();
        return _filler != null;
    }

    private void LeaveCover()
    {
        _isBehindCover = false;
        ResumePainting();
        _unclipped = _saved;
    }

    /// <summary>Tells that opaque colour covers this area, in the object's units.</summary>
    internal void NoteOpaque(SKRect area)
    {
        if (IsUpright) NoteOpaquePixels(OnDevice(area));
    }

    private void NoteOpaquePixels(SKRect area)
    {
        if (_isBehindCover || area.Left > Tolerance || area.Top > Tolerance) return;
        if (area.Right < _size.X - Tolerance || area.Bottom < _size.Y - Tolerance) return;
        if (_saved == _unclipped && Canvas.SaveCount == _saved) _filler = Thing;
    }
}
