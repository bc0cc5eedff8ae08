using Newtonsoft.Json;

namespace LiveOps;

/// <summary>
/// Numbered texts that have a file for each language, of which one is loaded. The first lookup loads it if nothing has yet.
/// A text that is missing or empty there is English, and its key where English lacks it too.
/// </summary>
public abstract class TextSource
{
    /// <summary>Where the texts lie among the assets.</summary>
    protected const string Root = "texts/";

    private string[]? m_Texts;
    private string m_LanguageTemp = "";
    private string[]? m_English;
    private bool m_HasTriedToLoad;

    /// <summary>Raised after another language has been loaded.</summary>
    public event Action? OnLanguageChanged;

    /// <summary>The place of the loaded language in <see cref="LocalizationsManager.languages"/>; −1 before the first load.</summary>
    public int CurLangIndex { get; private set; } = -1;

    /// <summary>The keys, in the order of the texts' numbers.</summary>
    public abstract IReadOnlyList<string> idString { get; }

    /// <summary>The player's language if the game speaks it, else the one that is loaded, else English.</summary>
    protected string WantedLanguage => LocalizationsManager.languages.Contains(LocalizationsManager.CurrentLanguage)
        ? LocalizationsManager.CurrentLanguage
        : CurLangIndex < 0 ? LocalizationsManager.DefaultLanguage : m_LanguageTemp;

    protected bool IsUpToDate => WantedLanguage == m_LanguageTemp;

    /// <summary>The number of a key; −1 when there is none.</summary>
    public virtual int IdOf(string key)
    {
        for (var id = 0; id < idString.Count; id++)
            if (idString[id] == key) return id;
        return -1;
    }

    /// <summary>Empty for an unknown number.</summary>
    public string TextOf(int id)
    {
        if (!m_HasTriedToLoad) Load();
        if (id < 0) return "";
        if (m_Texts?.ElementAtOrDefault(id) is { Length: > 0 } text) return text;
        m_English ??= m_LanguageTemp == LocalizationsManager.DefaultLanguage ? m_Texts : Read(LocalizationsManager.DefaultLanguage);
        if (m_English?.ElementAtOrDefault(id) is { Length: > 0 } english) return english;
        return idString.ElementAtOrDefault(id) ?? "";
    }

    /// <summary>Loads the player's language. Without its file nothing changes.</summary>
    public void Load()
    {
        m_HasTriedToLoad = true;
        if (!IsUpToDate && Assets.LoadText(Root + PathOf(WantedLanguage)) is { } json) Take(WantedLanguage, json);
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

    /// <summary>Where one language's file lies among the texts.</summary>
    protected abstract string PathOf(string language);

    /// <summary>Puts the texts of one language's file into the order of their numbers.</summary>
    protected abstract string[] Sort(List<(string Name, string Text)> texts);

    /// <summary>Runs after a load, before <see cref="OnLanguageChanged"/>.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>Makes this the loaded language. With null for its file the texts stay as they are.</summary>
    protected void Take(string language, string? json)
    {
        m_HasTriedToLoad = true;
        if (json != null) m_Texts = Sort(TextFile.Read(json, PathOf(language)));
        m_LanguageTemp = language;
        CurLangIndex = LocalizationsManager.languages.TakeWhile(code => code != language).Count();
        OnLoaded();
        OnLanguageChanged?.Invoke();
    }

    private string[] Read(string language) =>
        Assets.LoadText(Root + PathOf(language)) is { } json ? Sort(TextFile.Read(json, PathOf(language))) : [];
}

/// <summary>Reads the texts of one language's file.</summary>
internal static class TextFile
{
    /// <summary>
    /// Each text with its name, or without one in a JSON list. A damaged file gives what can be read, and one line in the log: a screen
    /// must open without its texts.
    /// </summary>
    public static List<(string Name, string Text)> Read(string json, string path)
    {
        var texts = new List<(string, string)>();
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        try
        {
            if (!reader.Read() || reader.TokenType is not (JsonToken.StartArray or JsonToken.StartObject))
                throw new JsonReaderException("It is neither a list nor an object");
            var name = "";
            while (reader.Read() && reader.Depth > 0)
            {
                if (reader.TokenType == JsonToken.Comment) continue;
                if (reader.TokenType == JsonToken.PropertyName)
                {
                    name = (string)reader.Value!;
                    continue;
                }
                texts.Add((name, reader.Value as string ?? ""));
                reader.Skip();
            }
            if (reader.Depth > 0 || reader.TokenType is not (JsonToken.EndArray or JsonToken.EndObject))
                throw new JsonReaderException("It ends too early");
        }
        catch (JsonException error)
        {
            Log.Error($"Only {texts.Count} texts of {path} can be read: {error.Message}");
        }
        return texts;
    }
}
