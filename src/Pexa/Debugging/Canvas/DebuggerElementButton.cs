namespace Pexa;

/// <summary>A row with a text field and a button, for pages that a game lays out itself. Such a page decides what a click does.</summary>
public sealed class DebuggerElementButton : Component
{
    public TextField inputField = null!;
    public Label buttonText = null!;
    public Button button = null!;

    public string Title { get; private set; } = "";
    public Action? OnClick { get; private set; }

    public void Set(string title, Action? onClick)
    {
        Title = title;
        OnClick = onClick;
    }
}
