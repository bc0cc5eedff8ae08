namespace Engine;

/// <summary>Lets at most one of its toggles be on; a tap on the lit one changes nothing, unless switching off is allowed.</summary>
public class ToggleGroup : Component
{
    [NotCopied] private readonly List<Toggle> _members = [];
    private bool _switching;

    public bool AllowSwitchOff { get; set; }
    public IReadOnlyList<Toggle> Members => _members;

    internal void Register(Toggle toggle)
    {
        if (_members.Contains(toggle)) return;
        _members.Add(toggle);
        if (toggle.IsOn) SwitchOthersOff(toggle, notify: true);
    }

    internal void Unregister(Toggle toggle) => _members.Remove(toggle);
    internal bool MustStayOn(Toggle toggle) =>
        !AllowSwitchOff && !_switching && _members.Contains(toggle) && !_members.Exists(t => t != toggle && t.IsOn);

    internal void SwitchOthersOff(Toggle on, bool notify)
    {
        _switching = true;
        try
        {
            foreach (var other in _members.ToArray())
                if (other != on && notify) other.IsOn = false;
                else if (other != on) other.SetSilently(false);
        }
        finally { _switching = false; }
    }
}
