namespace Pexa;

/// <summary>A drop-down row with the values of an enumeration, for pages that a game lays out itself.</summary>
public sealed class DebuggerElementEnum : Component
{
    public Dropdown dropdown = null!;
    public Label selectedName = null!;

    private Enum[] enumValues = [];

    public void Init(Enum? value)
    {
        if (value == null) return;
        enumValues = [.. Enum.GetValues(value.GetType()).Cast<Enum>()];
        dropdown.Options = [.. enumValues.Select(static member => member.ToString())];
        var index = Array.IndexOf(enumValues, value);
        if (index >= 0) dropdown.SetSilently(index);
        Dropdown_IndexChanged(index);
    }

    public void Dropdown_IndexChanged(int index)
    {
        if (enumValues.ElementAtOrDefault(index) is { } member) selectedName.Text = member.ToString();
    }

    /// <summary>Null before <see cref="Init"/>.</summary>
    public Enum? GetSelectedEnum() => enumValues.ElementAtOrDefault(dropdown.Index);

    protected override void OnCreated() => dropdown.Changed += Dropdown_IndexChanged;
}
