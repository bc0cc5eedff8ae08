using SkiaSharp;

namespace Engine;

// Clipping: the visible area is the window, narrowed by the clips of all parents.
public sealed partial class DrawContext
{
    private const float LeastPixels = .05f, HardlySeen = .25f;
    private static readonly SKRoundRect s_round = new();
    private SKRect _seen;
    private int _saved, _stops;

    /// <summary>
    /// True if any of this rectangle, in the object's units, may be visible. Ask before costly work. False for things without size, as
    /// those that are about to grow.
    /// </summary>
    internal bool Sees(SKRect area)
    {
        var at = OnDevice(area);
        return at is { Width: > LeastPixels, Height: > LeastPixels }
            && at.Left < _seen.Right && at.Right > _seen.Left && at.Top < _seen.Bottom && at.Bottom > _seen.Top;
    }

    /// <summary>True if little of an area lies inside the window and its clips, as when it slides in.</summary>
    internal bool HardlySees(SKRect area)
    {
        var at = OnDevice(area);
        var seen = SKRect.Intersect(at, _seen);
        return seen.Width * seen.Height < HardlySeen * MathF.Min(at.Width * at.Height, _seen.Width * _seen.Height);
    }

    /// <summary>The visible share of an area that reaches beyond the window. Empty for other areas.</summary>
    internal SKRect SeenShare(SKRect area)
    {
        if (!IsUpright) return default;
        var at = OnDevice(area);
        if (at.Left >= 0 && at.Top >= 0 && at.Right <= _size.X && at.Bottom <= _size.Y) return default;
        return new(
            MathF.Max(0, -at.Left / at.Width), MathF.Max(0, -at.Top / at.Height),
            MathF.Min(1, (_size.X - at.Left) / at.Width), MathF.Min(1, (_size.Y - at.Top) / at.Height));
    }

    /// <summary>Clips all drawing until the result is passed to <see cref="Unclip"/>.</summary>
    internal (SKRect Seen, int Saved) Clip(ClipRect clip)
    {
        var before = (_seen, _saved);
        Place(clip.Transform);
        var area = clip.Rect.LocalArea.Turned();
        Canvas.Save();
        if (clip.Radius > 0)
        {
            s_round.SetRect(area, clip.Radius, clip.Radius);
            Canvas.ClipRoundRect(s_round, antialias: true);
        }
        else Canvas.ClipRect(area, antialias: true);
        Narrow(OnDevice(area));
        return before;
    }

    /// <summary>The same for an area of the world, rounded to whole pixels.</summary>
    internal (SKRect Seen, int Saved) Clip(Area world)
    {
        var before = (_seen, _saved);
        var from = Vector2.Round(new Vector2(world.X - _view.Corner.X, _view.Corner.Y - world.Max.Y) * _view.Scale);
        var to = Vector2.Round(from + world.Size * _view.Scale);
        var pixels = new SKRect(from.X, from.Y, to.X, to.Y);
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(pixels);
        Narrow(pixels);
        return before;
    }

    /// <summary>Clips everything away, while objects still count as seen.</summary>
    internal void StopPainting()
    {
        Canvas.Save();
        Canvas.ClipRect(SKRect.Empty);
        _saved++;
        _stops++;
    }

    internal void ResumePainting()
    {
        Canvas.RestoreToCount(--_saved);
        _stops--;
    }

    /// <summary>False while everything is clipped away.</summary>
    internal bool IsPainting => _stops == 0;

    private void Narrow(SKRect pixels)
    {
        _saved = Canvas.SaveCount;
        if (!_seen.IntersectsWithInclusive(pixels)) _seen = SKRect.Empty;
        else _seen.Intersect(pixels);
    }

    internal void Unclip((SKRect Seen, int Saved) before)
    {
        (_seen, _saved) = before;
        Canvas.RestoreToCount(_saved);
    }

    /// <summary>The upright box around a rectangle, in pixels.</summary>
    private SKRect OnDevice(SKRect area)
    {
        var x = area.MidX;
        var y = area.MidY;
        var halfWidth = MathF.Abs(area.Width) / 2;
        var halfHeight = MathF.Abs(area.Height) / 2;
        var middleX = _matrix.ScaleX * x + _matrix.SkewX * y + _matrix.TransX;
        var middleY = _matrix.SkewY * x + _matrix.ScaleY * y + _matrix.TransY;
        var reachX = MathF.Abs(_matrix.ScaleX) * halfWidth + MathF.Abs(_matrix.SkewX) * halfHeight;
        var reachY = MathF.Abs(_matrix.SkewY) * halfWidth + MathF.Abs(_matrix.ScaleY) * halfHeight;
        return new(middleX - reachX, middleY - reachY, middleX + reachX, middleY + reachY);
    }
}
