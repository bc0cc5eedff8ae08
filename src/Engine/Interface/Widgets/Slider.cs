namespace Engine;

/// <summary>A value from 0 to a maximum, dragged by its handle or only shown as a bar. Listeners are called on real changes only.</summary>
public class Slider : Control, IPointerDown, IDrag
{
    private float _maximum = 1, _value;
    private Image? _fill;
    private Image? _handle;

    public Action<float>? Changed { get; set; }
    /// <summary>A filled picture that shows the value's share of the way.</summary>
    public Image? Fill { get => _fill; set { _fill = value; Show(); } }
    /// <summary>Runs across its parent as the value grows.</summary>
    public Image? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            if (value != null) value.CatchesPointer = true; // it stands out from the track
            Show();
        }
    }
    public bool WholeNumbers { get; set; }

    public float Maximum { get => _maximum; set { _maximum = value; Value = _value; Show(); } }
    public float Value { get => _value; set => Set(value); }

    /// <summary>The value's share of the maximum, 0 to 1.</summary>
    public float Share
    {
        get => _maximum > 0 ? _value / _maximum : 0;
        set => Value = value * _maximum;
    }

    public virtual void OnPointerDown(PointerEvent e) => Follow(e);
    public virtual void OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        if (!IsInteractable || (_handle?.Transform.Parent as UiRect ?? Rect) is not { Width: > 0 } track) return;
        Share = (WorldPoint.ToLocal(track, e.Position).X - track.LocalArea.X) / track.Width;
    }

    private void Set(float value)
    {
        value = Math.Clamp(value, 0, MathF.Max(0, _maximum));
        if (WholeNumbers) value = MathF.Round(value);
        if (value == _value) return;
        _value = value;
        Show();
        Changed?.Invoke(value);
    }

    private void Show()
    {
        if (_fill != null)
        {
            _fill.Kind = ImageKind.Filled;
            _fill.FillAmount = Share;
        }
        if (_handle?.Rect is { } rect)
        {
            rect.AnchorMin = rect.AnchorMin with { X = Share };
            rect.AnchorMax = rect.AnchorMax with { X = Share };
        }
    }
}
