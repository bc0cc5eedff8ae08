using System.Reflection;

namespace LiveOps;

/// <summary>
/// One kind of texts in the player's language, read when first asked for. What a language lacks, or has empty, is English.
/// </summary>
public abstract class TextSource
{
    private string[]? _keys;
    private string[] m_Texts = [];
    private string? m_LanguageTemp;

    /// <summary>The keys in the order of the numbers.</summary>
    internal string[] idString =>
        _keys ??= [.. GetType().GetFields(BindingFlags.Public | BindingFlags.Static).Where(static f => f.IsLiteral)
        .Select(static f => (Id: (int)f.GetRawConstantValue()!, f.Name)).Order().Select(f => KeyOf(f.Id, f.Name))];

    /// <summary>The key of a text, from the name of its constant.</summary>
    protected virtual string KeyOf(int id, string name) => name;

    internal int IdOf(string key) => Array.IndexOf(idString, key);

    internal string TextOf(int id)
    {
        Follow(LocalizationsManager.CurrentLanguage);
        return id >= 0 && id < m_Texts.Length ? m_Texts[id] : "";
    }

    /// <summary>A translation with a broken place shows as it is: no screen fails over it.</summary>
    internal static string Fill(string text, ReadOnlySpan<object?> args)
    {
        try { return args.IsEmpty ? text : string.Format(null, text, args); }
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

    private string[] Read(string language) =>
        Assets.LoadText($"texts/{language}/{GetType().Name}") is { } json ? JsonHelper.ToArray<string>(json) ?? [] : [];
}
