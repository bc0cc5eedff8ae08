namespace LiveOps;

/// <summary>Keeps a label in the player's language.</summary>
internal sealed class LocalizedText : Component
{
    private string _language = "";

    public LocalizationTable Table { get; set; } = LocalizationCommon.Table;
    public int Id { get; set; }
    public object?[] Args { get; set; } = [];

    protected override void OnEnabled()
    {
        if (_language != LocalizationsManager.CurrentLanguage) Refresh();
        LocalizationsManager.OnLanguageChanged += Refresh;
    }

    protected override void OnDisabled() => LocalizationsManager.OnLanguageChanged -= Refresh;

    public void Refresh()
    {
        _language = LocalizationsManager.CurrentLanguage;
        if (Table.Get(Id, Args) is { Length: > 0 } text) Get<Label>()!.Text = text;
    }
}

public static class LocalizedTexts
{
    /// <summary>
    /// Shows a text of <see cref="LocalizationCommon"/> and follows the player's language from now on: on a label, or on the
    /// first one in a button, a ribbon or a plate.
    /// </summary>
    /// <example><code>Theme.Button("").Localize(LocalizationCommon.Resume)</code></example>
    public static T Localize<T>(this T part, int id, params object?[] args) where T : IPlaced => part.Localize(LocalizationCommon.Table, id, args);

    /// <summary>The same with a text of <see cref="LocalizationLiveOps"/>.</summary>
    public static T LocalizeLiveOps<T>(this T part, int id, params object?[] args) where T : IPlaced => part.Localize(LocalizationLiveOps.Table, id, args);

    /// <summary>The title on a popup's ribbon.</summary>
    public static T LocalizeTitle<T>(this T popup, int id, params object?[] args) where T : PanelController
    {
        popup.Owner.Find("Frame/Ribbon")!.Localize(id, args);
        return popup;
    }

    private static T Localize<T>(this T part, LocalizationTable table, int id, object?[] args) where T : IPlaced
    {
        var label = part.Rect.Owner.GetInChildren<Label>(includeInactive: true)!;
        var text = label.Owner.GetOrAdd<LocalizedText>();
        (text.Table, text.Id, text.Args) = (table, id, args);
        text.Refresh();
        return part;
    }
}
