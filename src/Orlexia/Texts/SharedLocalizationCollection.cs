/*
 * Answers text lookups from the host's service first and then from a table of its own, which is
 * loaded on demand for the current language. The table is rebuilt when a lookup finds that the
 * language has changed, so no one has to announce the change here.
 */
using System.Globalization;

namespace Orlexia.Shared;

/// <summary>The package's own texts, from <c>assets/modules/texts</c>. The host is asked first; what a language lacks is English.</summary>
public sealed class SharedLocalizationCollection : LiveOpsConfig, IInternalLocalizationProvider
{
    public const string CONFIG_NAME = "SharedLocalizationCollection";
    internal const string English = "en";

    private readonly SerializableDictionary<string, string> _localizationKeys = [];
    private string? _language;

    /// <summary>
    /// A copy, because the next change of language clears the table. The host's keys are not in it.
    /// </summary>
    public IReadOnlyList<string> Keys => [.. Texts.Keys];

    private Dictionary<string, string> Texts
    {
        get
        {
            var language = IOptionalService<IOrlexiaLocalizationService>.Service?.Language ?? English;
            if (language == _language) return _localizationKeys;
            _language = language;
            _localizationKeys.Clear();
            // The order matters: TryAdd keeps the first text of a key, so English fills only the
            // gaps.
            AddMissing(language);
            AddMissing(English);
            return _localizationKeys;
        }
    }

    public string GetLocalizationFromKey(string pKey)
    {
        if (IOptionalService<IOrlexiaLocalizationService>.TryGet(out var host) && host.TryGetLocalizationFromKey(pKey, out var hosts))
            return hosts;
        if (Texts.TryGetValue(pKey, out var own)) return own;
        Log.Error($"[{CONFIG_NAME}] Key '{pKey}' not found");
        return "";
    }

    /// <summary>
    /// Throws a FormatException if the text names a placeholder beyond the values given.
    /// </summary>
    public string FormatLocalizationFromKey(string pKey, params object?[] pValues) =>
        string.Format(CultureInfo.InvariantCulture, GetLocalizationFromKey(pKey), pValues);

    private void AddMissing(string language)
    {
        if (!GeneralJson.TryRead<Dictionary<string, string>>(Assets.LoadText("modules/texts/" + language), out var texts)) return;
        foreach (var (key, text) in texts) _localizationKeys.TryAdd(key, text);
    }
}
