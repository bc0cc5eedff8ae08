namespace LiveOps;

/// <summary>The languages that the game speaks, and the player's choice.</summary>
public static class LocalizationsManager
{
    public const string DefaultLanguage = "en";
    private const string ChoiceKey = "CurrentLanguage";
    /// <summary>The chosen language cannot be drawn on this computer, so this run is in English.</summary>
    private static readonly PerRun<bool> s_lacksFont = new();
    private static readonly PerRun<Action?> s_onLanguageChanged = new();

    /// <summary>In the order in which players are offered them. The program's Info.plist lists them too: a Mac offers no others.</summary>
    public static readonly IReadOnlyList<string> languages = ["en", "de", "fr", "es", "it", "jp", "ko", "cn", "vi", "id"];

    /// <summary>Raised after all texts have been loaded, at the start and when the language has changed.</summary>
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
            if (TryChoose(value)) Init("");
        }
    }

    private static TableSource[] Tables => [LocalizationNotif.Source, LocalizationCommon.Source, LocalizationLiveOps.Source];

    /// <summary>The language of the last run; at the first start the system's.</summary>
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

    /// <summary>
    /// Begins in this language and loads one table after the other. The run is in English when the language's letters cannot be drawn.
    /// </summary>
    public static async Task InitAsync(string pLang)
    {
        Choose(pLang, lacksFont: !CanBeShown(pLang));
        PhraseBook.LoadAll();
        foreach (var table in Tables) await table.InitAsync();
        s_onLanguageChanged.Value?.Invoke();
    }

    /// <summary>Loads all texts in this language at once; in the chosen one if the game does not speak it.</summary>
    public static void Init(string pLang)
    {
        Choose(pLang);
        PhraseBook.LoadAll();
        foreach (var table in Tables) table.Init();
        s_onLanguageChanged.Value?.Invoke();
    }

    /// <summary>Sets the folder of all three tables, for their next load.</summary>
    public static void SetFolder(string pFolder)
    {
        foreach (var table in Tables) table.Folder = pFolder;
    }

    /// <summary>Lets all three tables take their files from the catalogue, or the shipped ones again.</summary>
    public static void UseCatalogue(bool pValue)
    {
        foreach (var table in Tables) table.FromCatalogue = pValue;
    }

    /// <summary>Saves the choice and loads nothing. False for the language in use and for one that the game does not speak.</summary>
    internal static bool TryChoose(string language)
    {
        if (!languages.Contains(language) || (language == CurrentLanguage && !s_lacksFont.Value)) return false;
        Choose(language);
        Preferences.Save();
        return true;
    }

    private static void Choose(string language, bool lacksFont = false)
    {
        if (!languages.Contains(language)) return;
        Preferences.Set(ChoiceKey, language);
        s_lacksFont.Value = lacksFont;
        Fonts.Language = CurrentLanguage switch { "jp" => "ja", "cn" => "zh", var other => other };
    }
}
