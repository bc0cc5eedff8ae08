using System.Reflection;

namespace LiveOps;

/// <summary>
/// One kind of texts in the player's language, read when first asked for. What a language lacks, or has empty, is English.
/// </summary>
internal sealed class LocalizationTable(Type ids)
{
    private readonly Dictionary<string, int> _names = ids.GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(static field => field.IsLiteral).ToDictionary(static field => field.Name, static field => (int)field.GetRawConstantValue()!);

    private string[] m_Texts = [];
    private string? _language;

    /// <summary>Empty for a number that no text has.</summary>
    public string Get(int id, params ReadOnlySpan<object?> args)
    {
        Follow(LocalizationsManager.CurrentLanguage);
        var text = id >= 0 && id < m_Texts.Length ? m_Texts[id] : "";
        return args.Length == 0 ? text : string.Format(null, text, args);
    }

    /// <summary>The number of a text's name, in which blanks may stand for underscores; −1 when there is none.</summary>
    public int GetIndex(string name) => _names.GetValueOrDefault(name.Replace(' ', '_'), -1);

    private void Follow(string language)
    {
        if (_language == language) return;
        _language = language;
        var (english, own) = (Read(LocalizationsManager.DefaultLanguage), Read(language));
        m_Texts = [.. english.Select((text, id) => own.ElementAtOrDefault(id) is { Length: > 0 } translated ? translated : text)];
    }

    private string[] Read(string language) => Assets.LoadText($"texts/{language}/{ids.Name}") is { } json ? JsonHelper.ToArray<string>(json) ?? [] : [];
}
