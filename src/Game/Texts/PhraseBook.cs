namespace LiveOps;

/// <summary>The texts of one feature: a JSON object of names and texts for each language. A name gets its number when first met.</summary>
internal sealed class PhraseBook : TextSource
{
    private static readonly PerRun<Dictionary<string, PhraseBook>> s_books = new(static () => []);

    private readonly string _file;
    private readonly List<string> _names = [];

    private PhraseBook(string file) => _file = file;

    public override IReadOnlyList<string> idString => _names;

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

    public override int IdOf(string key)
    {
        if (base.IdOf(key) is >= 0 and var id) return id;
        _names.Add(key);
        return _names.Count - 1;
    }

    protected override string PathOf(string language) => $"{language}/{_file}";

    protected override string[] Sort(List<(string Name, string Text)> texts)
    {
        foreach (var (name, _) in texts) IdOf(name);
        var sorted = new string[_names.Count];
        foreach (var (name, text) in texts) sorted[IdOf(name)] = text;
        return sorted;
    }
}
