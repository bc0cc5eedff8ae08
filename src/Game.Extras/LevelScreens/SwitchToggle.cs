namespace Runtime.UI;

/// <summary>A switch that shows one of two objects, and calls its one listener at a change.</summary>
public sealed class SwitchToggle : Component, INeedsRect
{
    private Toggle _toggle = null!;
    private SceneObject _activeObject = null!, _inactiveObject = null!;

    public static SwitchToggle Build(SceneObject active, SceneObject inactive)
    {
        var toggle = new SwitchToggle { _toggle = new(), _activeObject = active, _inactiveObject = inactive };
        Ui.Box("Switch", active.Rect.Width, active.Rect.Height)
            .With([toggle, toggle._toggle, new Image { Visible = false }, active.Off(), inactive]);
        return toggle;
    }

    /// <summary>Sets the listener, replacing any earlier one.</summary>
    public void Initialize(Action<bool>? action)
    {
        _toggle.Changed = OnSwitch + action;
        OnSwitch(_toggle.IsOn);
    }

    public void SetOn(bool on) => _toggle.IsOn = on;

    private void OnSwitch(bool isOn)
    {
        _activeObject.SetActive(isOn);
        _inactiveObject.SetActive(!isOn);
    }
}
