namespace LiveOps;

/// <summary>The languages that the game speaks, and the player's choice.</summary>
public static class LocalizationsManager
{
    public const string DefaultLanguage = "en";
    private const string ChoiceKey = "CurrentLanguage";
    /// <summary>The chosen language cannot be drawn on this computer, so this run is in English.</summary>
    private static readonly PerRun<bool> s_lacksFont = new();

    /// <summary>In the order in which players are offered them.</summary>
    public static readonly IReadOnlyList<string> languages = ["en", "de", "fr", "es", "it", "jp", "ko", "cn", "vi", "id"];
    private static readonly PerRun<Action?> s_onLanguageChanged = new();

    /// <summary>Raised after the language has changed.</summary>
    public static event Action? OnLanguageChanged
    {
        add => s_onLanguageChanged.Value += value;
        remove => s_onLanguageChanged.Value -= value;
    }

    /// <summary>Kept for the next launch. A language that the game does not speak changes nothing.</summary>
    public static string CurrentLanguage
    {
        get => s_lacksFont.Value ? DefaultLanguage : Preferences.GetText(ChoiceKey, DefaultLanguage);
        set
        {
            if ((value != CurrentLanguage || s_lacksFont.Value) && languages.Contains(value)) Init(value);
        }
    }

    /// <summary>The language that the player chose, else the system's.</summary>
    public static string GetSystemLanguage() => Preferences.Has(ChoiceKey) ? Preferences.GetText(ChoiceKey) : Application.Language switch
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

    /// <summary>False for a language whose letters no font on this computer has.</summary>
    public static bool CanBeShown(string language) => Fonts.CanDraw(language switch
    {
        "jp" => "あア語",
        "ko" => "한국어",
        "cn" => "简体关",
        _ => "",
    });

    /// <summary>Begins in the saved or the system's language; in English for this run when its letters cannot be drawn.</summary>
    public static void InitAtStart()
    {
        var wanted = GetSystemLanguage();
        if (!languages.Contains(wanted)) wanted = DefaultLanguage;
        s_lacksFont.Value = !CanBeShown(wanted);
        Apply(wanted);
    }

    /// <summary>Begins in this language.</summary>
    public static void Init(string pLang)
    {
        s_lacksFont.Value = false;
        Apply(pLang);
    }

    private static void Apply(string language)
    {
        if (languages.Contains(language)) Preferences.Set(ChoiceKey, language);
        Fonts.Language = CurrentLanguage switch { "jp" => "ja", "cn" => "zh", var other => other };
        s_onLanguageChanged.Value?.Invoke();
    }
}
