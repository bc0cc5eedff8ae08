namespace LiveOps;

/// <summary>The texts of one feature: a JSON object of names and texts for each language. The English one lists the names.</summary>
internal sealed class PhraseBook : TextSource
{
    private static readonly Dictionary<string, PhraseBook> s_books = [];

    private PhraseBook(string file) => FileName = file;

    protected override string FileName { get; }

    public static PhraseBook Of(string file)
    {
        if (!s_books.TryGetValue(file, out var book)) s_books[file] = book = new(file);
        return book;
    }

    protected override string[] ReadKeys() => [.. Entries(LoadFile(LocalizationsManager.DefaultLanguage)).Keys];

    protected override string[] Parse(string json)
    {
        var entries = Entries(json);
        return [.. idString.Select(key => entries.GetValueOrDefault(key, ""))];
    }

    private static Dictionary<string, string> Entries(string? json) => GeneralJson.Read<Dictionary<string, string>>(json ?? "{}") ?? [];
}
