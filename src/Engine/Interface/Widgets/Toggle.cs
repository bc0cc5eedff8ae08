namespace Engine;

/// <summary>A switch. Listeners are called on real changes only, also those made by code.</summary>
public class Toggle : Control, IPointerClick
{
    private bool _isOn;
    private ToggleGroup? _group;

    public Action<bool>? Changed { get; set; }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Unregister(this);
            _group = value;
            if (IsActiveAndEnabled) _group?.Register(this);
        }
    }

    public bool IsOn { get => _isOn; set => Set(value, notify: true); }
    public void SetSilently(bool on) => Set(on, notify: false);

    protected internal override void OnEnabled() => Group?.Register(this);
    protected internal override void OnDisabled() => Group?.Unregister(this);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable) IsOn = !IsOn;
    }

    /// <summary>Called after a change. The base calls the listeners.</summary>
    protected virtual void OnChanged(bool on, bool notify)
    {
        if (notify) Changed?.Invoke(on);
    }

    private void Set(bool on, bool notify)
    {
        if (_isOn == on || (!on && Group?.MustStayOn(this) == true)) return;
        _isOn = on;
        // The toggle that goes off is notified before the one that comes on.
        if (on) Group?.SwitchOthersOff(this, notify);
        OnChanged(on, notify);
    }
}
