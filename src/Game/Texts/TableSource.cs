namespace LiveOps;

/// <summary>The files and the loaded texts of one <see cref="LocalizationTable{TSelf, TId}"/>.</summary>
/// <param name="name">The table's name, with which its files begin.</param>
/// <param name="keys">The keys, in the order of the texts' numbers.</param>
/// <param name="onLoaded">Runs after each load, before the subscribers are told.</param>
internal sealed class TableSource(string name, string[] keys, Action onLoaded) : TextSource
{
    public override IReadOnlyList<string> idString => keys;

    public OrderedDictionary<string, string> LanguageFiles { get; } =
        new(LocalizationsManager.languages.Select(code => KeyValuePair.Create(code, $"{name}_{code}")));

    public string Folder { get; set; } = "Localizations";
    public bool FromCatalogue { get; set; }

    public static string[] GetJsonList(string json) => FieldJson.Read<StringArray>($$"""{"array":{{json}}}""").array;

    public void Init()
    {
        if (FromCatalogue) InitAsync().Forget(name);
        else Load();
    }

    public async Task InitAsync()
    {
        if (IsUpToDate) return;
        if (!FromCatalogue)
        {
            await Frames.Next();
            Load();
            return;
        }

        var language = WantedLanguage;
        var json = await Assets.LoadAsync<string>(PathOf(language) + ".txt");
        // The player may have chosen yet another language meanwhile.
        if (language == WantedLanguage) Take(language, json);
    }

    protected override string[] Sort(List<(string Name, string Text)> texts) => [.. texts.Select(static entry => entry.Text)];

    protected override void OnLoaded() => onLoaded();

    protected override string PathOf(string language) =>
        Folder.Length == 0 ? LanguageFiles[language] : $"{Folder}/{LanguageFiles[language]}";
}

/// <summary>The object that a table's file, a bare JSON list, is wrapped in to be read.</summary>
public sealed class StringArray
{
    public string[] array = [];
}
