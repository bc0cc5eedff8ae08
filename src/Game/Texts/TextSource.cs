using Newtonsoft.Json;

namespace LiveOps;

/// <summary>
/// Numbered texts that have a file for each language, of which one is loaded. The first lookup loads it if nothing has yet.
/// A text that is missing or empty there is English.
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
    public int IdOf(string key)
    {
        for (var id = 0; id < idString.Count; id++)
            if (idString[id] == key) return id;
        return -1;
    }

    /// <summary>Empty for an unknown number.</summary>
    public string TextOf(int id)
    {
        if (!m_HasTriedToLoad) LoadOrLog();
        if (id < 0) return "";
        if (m_Texts?.ElementAtOrDefault(id) is { Length: > 0 } text) return text;
        m_English ??= ReadFile(LocalizationsManager.DefaultLanguage) is { } json ? Parse(json) : [];
        return m_English.ElementAtOrDefault(id) ?? "";
    }

    /// <summary>Loads the player's language. Without its file nothing changes; a broken file throws and changes nothing either.</summary>
    public void Load()
    {
        m_HasTriedToLoad = true;
        if (!IsUpToDate && ReadFile(WantedLanguage) is { } json) Take(WantedLanguage, json);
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

    /// <summary>The shipped file of one language; null when there is none.</summary>
    protected abstract string? ReadFile(string language);

    /// <summary>The texts of one language's file, in the order of their numbers.</summary>
    protected abstract string[] Parse(string json);

    /// <summary>Runs after a load, before <see cref="OnLanguageChanged"/>.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>Makes this the loaded language. With null for its file the texts stay as they are.</summary>
    protected void Take(string language, string? json)
    {
        m_HasTriedToLoad = true;
        if (json != null) m_Texts = Parse(json);
        m_LanguageTemp = language;
        CurLangIndex = LocalizationsManager.languages.TakeWhile(code => code != language).Count();
        OnLoaded();
        OnLanguageChanged?.Invoke();
    }

    /// <summary>A broken file must not stop the screen that happens to ask for its first text.</summary>
    private void LoadOrLog()
    {
        try
        {
            Load();
        }
        catch (Exception error) when (error is FormatException or JsonException)
        {
            Log.Error($"Texts in \"{WantedLanguage}\" cannot be read: {error.Message}");
        }
    }
}
