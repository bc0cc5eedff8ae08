namespace LiveOps;

/// <summary>The texts of one feature: a JSON object of names and texts for each language. The English one lists the names.</summary>
internal sealed class PhraseBook : TextSource
{
    private static readonly PerRun<Dictionary<string, PhraseBook>> s_books = new(static () => []);

    private readonly string _file;

    private PhraseBook(string file)
    {
        _file = file;
        idString = [.. Entries(ReadFile(LocalizationsManager.DefaultLanguage)).Keys];
    }

    public override IReadOnlyList<string> idString { get; }

    public static PhraseBook Of(string file)
    {
        if (!s_books.Value.TryGetValue(file, out var book)) s_books.Value[file] = book = new(file);
        return book;
    }

    /// <summary>Loads the player's language into the books that have been used. The others load it when they are.</summary>
    public static void LoadAll()
    {
        foreach (var book in s_books.Value.Values.ToArray()) book.Load();
    }

    protected override string? ReadFile(string language) => Assets.LoadText($"{Root}{language}/{_file}");

    protected override string[] Parse(string json)
    {
        var entries = Entries(json);
        return [.. idString.Select(key => entries.GetValueOrDefault(key, ""))];
    }

    private static Dictionary<string, string> Entries(string? json) => GeneralJson.Read<Dictionary<string, string>>(json ?? "{}") ?? [];
}
