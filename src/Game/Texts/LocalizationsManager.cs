namespace LiveOps;

/// <summary>The languages that the game speaks, and the player's choice.</summary>
public static class LocalizationsManager
{
    public const string DefaultLanguage = "en";
    private const string ChoiceKey = "CurrentLanguage";

    /// <summary>In the order in which players are offered them.</summary>
    public static readonly IReadOnlyList<string> languages = ["en", "de", "fr", "es", "it", "jp", "ko", "cn", "vi", "id"];

    /// <summary>From now on all texts are in another language.</summary>
    public static event Action? OnLanguageChanged;

    static LocalizationsManager() => App.Stopped += static () => OnLanguageChanged = null;

    /// <summary>Kept for the next launch. A language that the game does not speak changes nothing.</summary>
    public static string CurrentLanguage
    {
        get => Preferences.GetText(ChoiceKey, DefaultLanguage);
        set
        {
            if (value != CurrentLanguage && languages.Contains(value)) Init(value);
        }
    }

    /// <summary>What the player chose, or the system speaks.</summary>
    public static string GetSystemLanguage() => Preferences.Has(ChoiceKey) ? CurrentLanguage : Application.Language switch
    {
        SystemLanguage.German => "de",
        SystemLanguage.French => "fr",
        SystemLanguage.Spanish => "es",
        SystemLanguage.Italian => "it",
        SystemLanguage.Japanese => "jp",
        SystemLanguage.Korean => "ko",
        SystemLanguage.ChineseSimplified => "cn",
        SystemLanguage.Vietnamese => "vi",
        SystemLanguage.Indonesian => "id",
        _ => DefaultLanguage,
    };

    /// <summary>Begins in this language.</summary>
    public static void Init(string pLang)
    {
        if (languages.Contains(pLang)) Preferences.Set(ChoiceKey, pLang);
        Fonts.Language = CurrentLanguage switch { "jp" => "ja", "cn" => "zh", var other => other };
        OnLanguageChanged?.Invoke();
    }
}
