namespace LiveOps;

/// <summary>
/// One file of texts in the player's language, read when first asked for. A text that is missing or empty there is English.
/// </summary>
public abstract class TextSource
{
    private string[]? m_Keys;
    private string[] m_Texts = [];
    private string? m_LanguageTemp;

    /// <summary>The keys, in the order of the texts' numbers.</summary>
    internal string[] idString => m_Keys ??= ReadKeys();

    /// <summary>The name of the files in <c>assets/texts/&lt;language&gt;</c>, without extension.</summary>
    protected abstract string FileName { get; }

    protected abstract string[] ReadKeys();

    /// <summary>The texts of one language's file, in the order of their numbers.</summary>
    protected abstract string[] Parse(string json);

    /// <summary>The file of one language; null when there is none.</summary>
    protected string? LoadFile(string language) => Assets.LoadText($"texts/{language}/{FileName}");

    internal int IdOf(string key) => Array.IndexOf(idString, key);

    internal string TextOf(int id)
    {
        Follow(LocalizationsManager.CurrentLanguage);
        return id >= 0 && id < m_Texts.Length ? m_Texts[id] : "";
    }

    /// <summary>Fills in {0}, {1} …. A text with a broken placeholder is logged and shown as it is.</summary>
    internal static string Fill(string text, ReadOnlySpan<object?> args)
    {
        try
        {
            return args.IsEmpty ? text : string.Format(null, text, args);
        }
        catch (FormatException)
        {
            Log.Error($"The places of \"{text}\" cannot be filled");
            return text;
        }
    }

    private void Follow(string language)
    {
        if (m_LanguageTemp == language) return;
        m_LanguageTemp = language;
        var english = Read(LocalizationsManager.DefaultLanguage);
        var own = LocalizationsManager.languages.Contains(language) ? Read(language) : [];
        m_Texts = [.. english.Select((text, id) => own.ElementAtOrDefault(id) is { Length: > 0 } translated ? translated : text)];
    }

    private string[] Read(string language) => LoadFile(language) is { } json ? Parse(json) : [];
}
