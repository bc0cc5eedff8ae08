namespace Engine;

/// <summary>Something to press. Click handlers run in the order they were added.</summary>
public class Button : Component, INeedsRect, IPointerDown, IPointerUp, IPointerClick
{
    public bool Interactable { get; set; } = true;
    /// <summary>Called after each click. Listeners added by code are not copied with the object.</summary>
    public Action? Clicked { get; set; }
    /// <summary>Whether it reacts now: itself, and every group above it.</summary>
    public bool IsInteractable => Interactable && IsActiveAndEnabled && InterfaceState.AllowsInput(Owner);

    public virtual void OnPointerDown(PointerEvent e) { }
    public virtual void OnPointerUp(PointerEvent e) { }
    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// <summary>What a tap does, for code.</summary>
    public virtual void Click()
    {
        if (IsInteractable) Clicked?.Invoke();
    }
}

/// <summary>A switch. Listeners hear real changes only, also those made by code.</summary>
public class Toggle : Component, INeedsRect, IPointerClick
{
    private bool _isOn;

    public bool Interactable { get; set; } = true;
    public ToggleGroup? Group { get; set; }
    public Action<bool>? Changed { get; set; }
    public bool IsInteractable => Interactable && IsActiveAndEnabled && InterfaceState.AllowsInput(Owner);

    public bool IsOn { get => _isOn; set => Set(value, notify: true); }
    public void SetSilently(bool on) => Set(on, notify: false);

    protected internal override void OnEnabled() => Group?.Register(this);
    protected internal override void OnDisabled() => Group?.Unregister(this);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable) IsOn = !IsOn;
    }

    /// <summary>A change happened; the base tells the listeners.</summary>
    protected virtual void OnChanged(bool on, bool notify)
    {
        if (notify) Changed?.Invoke(on);
    }

    private void Set(bool on, bool notify)
    {
        if (_isOn == on) return;
        if (!on && Group is { AllowSwitchOff: false } group && group.IsLastOn(this)) return;
        _isOn = on;
        // The one that goes off is told before the one that comes on.
        if (on) Group?.SwitchOthersOff(this, notify);
        OnChanged(on, notify);
    }
}

/// <summary>Lets at most one of its toggles be on.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> _members = [];
    private Toggle? _turningOn;

    public bool AllowSwitchOff { get; set; }
    public IReadOnlyList<Toggle> Members => _members;
    public Toggle? Active => _members.Find(static t => t.IsOn);

    internal void Register(Toggle toggle)
    {
        if (!_members.Contains(toggle)) _members.Add(toggle);
    }

    internal void Unregister(Toggle toggle) => _members.Remove(toggle);
    internal bool IsLastOn(Toggle toggle) => _turningOn == null && _members.Contains(toggle) && _members.TrueForAll(t => t == toggle || !t.IsOn);

    internal void SwitchOthersOff(Toggle on, bool notify)
    {
        _turningOn = on;
        foreach (var other in _members.ToArray())
            if (other != on && other.IsOn)
            {
                if (notify) other.IsOn = false;
                else other.SetSilently(false);
            }
        _turningOn = null;
    }
}

/// <summary>Whether the groups above an object let it react and be hit.</summary>
public static class InterfaceState
{
    public static bool AllowsInput(SceneObject o)
    {
        for (var at = o; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
