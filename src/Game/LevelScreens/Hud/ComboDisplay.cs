namespace Runtime.UI;

/// <summary>Shows the combo, and how long it still holds.</summary>
public sealed partial class ComboDisplay : Component, INeedsRect
{
    private float _currentComboDecayDuration, _currentComboDecayCountDown;

    /// <summary>Shows the current combo, or hides the display when there is none.</summary>
    public void UpdateCombo()
    {
        var director = GameDirector.Instance;
        var known = Owner.ActiveSelf;
        Owner.SetActive(director.CurrentComboNumber > 0);
        if (!Owner.ActiveSelf) return;
        _comboText.Text = $"Combo x{director.CurrentComboNumber}";
        _currentComboDecayDuration = _currentComboDecayCountDown = director.CurrentComboDecayDuration;
        _comboSlider.FillAmount = 1;
        if (!known) return; // it pops in by itself
        Transform.Pulse(.18f);
    }

    protected override void OnFrame()
    {
        _currentComboDecayCountDown -= Time.Delta;
        _comboSlider.FillAmount = _currentComboDecayCountDown / _currentComboDecayDuration;
        if (_currentComboDecayCountDown <= 0) Owner.SetActive(false);
    }
}
