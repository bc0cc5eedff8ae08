namespace Engine;

// Placing and sizing along one axis, leaving the other alone.
public sealed partial class UiRect
{
    /// <summary>
    /// Hangs the rectangle from a side of its parent, 0 being left or below, 1 right or above, at a distance inward. From
    /// the middle the distance counts to the right and up.
    /// </summary>
    internal void Hang(Axis axis, float side, float distance)
    {
        var i = (int)axis;
        var place = _place;
        var size = _anchorMin[i] == _anchorMax[i] ? _sizeDelta[i] : Size[i];
        PinTo(axis, side);
        SetSize(axis, size);
        place[i] = (side == 1 ? -distance : distance) + size * (_pivot[i] - side);
        AnchoredPosition = place;
    }

    /// <summary>Follows the parent's size along an axis, keeping these distances from its low and its high side.</summary>
    internal void Stretch(Axis axis, float low, float high)
    {
        var i = (int)axis;
        var min = _anchorMin;
        var max = _anchorMax;
        var size = _sizeDelta;
        var place = _place;
        min[i] = 0;
        max[i] = 1;
        size[i] = -low - high;
        place[i] = low + size[i] * _pivot[i];
        AnchorMin = min;
        AnchorMax = max;
        SizeDelta = size;
        AnchoredPosition = place;
    }

    /// <summary>The size along one axis, keeping the anchors.</summary>
    internal void SetSize(Axis axis, float value)
    {
        var size = Size;
        if (size[(int)axis] == value) return;
        size[(int)axis] = value;
        Size = size;
    }

    /// <summary>Like <see cref="SetSize"/>, growing away from the side that the rectangle hangs from.</summary>
    internal void Grow(Axis axis, float value)
    {
        var i = (int)axis;
        var place = _place;
        if (_anchorMin[i] == _anchorMax[i]) place[i] += (value - Size[i]) * (_pivot[i] - _anchorMin[i]);
        SetSize(axis, value);
        AnchoredPosition = place;
    }

    /// <summary>
    /// Places the lower or left side in the parent's space, and sizes the rectangle. What was stretched between two
    /// anchors hangs from their middle then, or it would change with the parent once more.
    /// </summary>
    internal void Put(Axis axis, float start, float size)
    {
        var i = (int)axis;
        if (_anchorMin[i] != _anchorMax[i]) PinTo(axis, (_anchorMin[i] + _anchorMax[i]) / 2);
        SetSize(axis, size);
        var place = _place;
        place[i] = start + size * _pivot[i] - Origin[i];
        AnchoredPosition = place;
    }

    private void PinTo(Axis axis, float anchor)
    {
        var i = (int)axis;
        var min = _anchorMin;
        var max = _anchorMax;
        min[i] = max[i] = anchor;
        AnchorMin = min;
        AnchorMax = max;
    }
}
