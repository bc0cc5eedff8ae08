namespace Pexa;

/// <summary>The bar that folds and unfolds a page.</summary>
public sealed class CategoryGroupTitle : Component, IPointerClick
{
    private Label _txtTitle = null!;

    public Action? OnClick { get; set; }

    public void Set(string title) => _txtTitle.Text = title;

    public void OnPointerClick(PointerEvent e) => OnClick?.Invoke();

    internal static CategoryGroupTitle Build()
    {
        var title = new CategoryGroupTitle { _txtTitle = DebugUi.Text("Text", "", 40, bold: true).FillWidth(24) };
        Ui.Box("Title", 1, 92).With(title, new Image { Color = DebugUi.Blue }, title._txtTitle);
        return title;
    }
}
