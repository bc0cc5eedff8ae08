using Vantle.Service;

namespace Runtime;

/// <summary>
/// Switches for the look of a Korean market: the stall's, and that of the food. A launch keeps what it began with; what the
/// remote service says later counts from the next one on.
/// </summary>
public static class KoreaThemeConfig
{
    public const string KEY_THEME = "enable_korea_theme", KEY_ITEM = "enable_korea_item";
    private const string PREF_THEME = "cached.enable_korea_theme", PREF_ITEM = "cached.enable_korea_item",
        USER_PROPERTY_THEME = "korea_theme";

    private static readonly PerRun<bool?> m_themeEnabled = new();
    private static readonly PerRun<bool?> m_itemEnabled = new();
    private static readonly PerRun<bool> m_userPropertySent = new();

    public static bool ThemeEnabled
    {
        get
        {
            var theme = m_themeEnabled.Value ??= CachedTheme;
            ReportUserProperty();
            return theme;
        }
    }

    public static bool ItemEnabled => m_itemEnabled.Value ??= CachedItem;
    /// <summary>True once a switch has been read. This launch then keeps its value.</summary>
    public static bool Frozen => m_themeEnabled.Value != null || m_itemEnabled.Value != null;

    // What the next launch begins with.
    public static bool CachedTheme => Preferences.GetInt(PREF_THEME) == 1;
    public static bool CachedItem => Preferences.GetInt(PREF_ITEM) == 1;

    /// <summary>The scene that levels are played in.</summary>
    public static string GameScene => ThemeEnabled ? Constant.SCENE_GAME_KR : Constant.SCENE_GAME;

    /// <summary>Any remote switch; the two Korean ones as this launch has them.</summary>
    public static bool GetBoolValue(string pKey) => pKey switch
    {
        KEY_THEME => ThemeEnabled,
        KEY_ITEM => ItemEnabled,
        _ => RFirebaseRemote.GetGenericValue(pKey, false),
    };

    /// <summary>Takes over fetched values. They count at once if no switch has been read yet, else from the next launch.</summary>
    public static void Resolve(bool pThemeEnabled, bool pItemEnabled)
    {
        OverrideCacheForNextSession(pThemeEnabled, pItemEnabled);
        m_themeEnabled.Value ??= pThemeEnabled;
        m_itemEnabled.Value ??= pItemEnabled;
        ReportUserProperty();
        SyncRemoteConfigFields();
    }

    public static void OverrideCacheForNextSession(bool pThemeEnabled, bool pItemEnabled)
    {
        Preferences.Set(PREF_THEME, pThemeEnabled ? 1 : 0);
        Preferences.Set(PREF_ITEM, pItemEnabled ? 1 : 0);
        Preferences.Save();
    }

    /// <summary>Once a launch, as soon as both the theme is settled and analytics listen.</summary>
    private static void ReportUserProperty()
    {
        if (m_userPropertySent.Value || m_themeEnabled.Value is not { } theme || !RFirebaseAnalytics.initialized) return;
        RFirebaseAnalytics.SetUserProperty(USER_PROPERTY_THEME, theme ? "true" : "false");
        m_userPropertySent.Value = true;
    }

    /// <summary>Writes this launch's switches back into the remote values, so that both agree.</summary>
    private static void SyncRemoteConfigFields()
    {
        var remote = DataConfigCollection.Instance.remote;
        remote.enable_korea_theme.value = ThemeEnabled;
        remote.enable_korea_item.value = ItemEnabled;
    }
}
