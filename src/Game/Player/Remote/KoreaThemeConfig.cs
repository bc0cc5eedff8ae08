using Runtime.Definition;
using Vantle.Service;

namespace Runtime;

/// <summary>
/// Switches for the look of a Korean market: the stall's, and that of the food. A launch keeps what it began with; what the
/// remote service says later counts from the next one on.
/// </summary>
public static class KoreaThemeConfig
{
    private const string PREF_THEME = "cached.enable_korea_theme", PREF_ITEM = "cached.enable_korea_item", USER_PROPERTY_THEME = "korea_theme";
    private static bool? m_themeEnabled, m_itemEnabled;

    static KoreaThemeConfig() => App.Stopped += static () => m_themeEnabled = m_itemEnabled = null;

    public static bool ThemeEnabled => m_themeEnabled ??= Report(Preferences.GetInt(PREF_THEME) == 1);
    public static bool ItemEnabled => m_itemEnabled ??= Preferences.GetInt(PREF_ITEM) == 1;

    /// <summary>The scene that levels are played in.</summary>
    public static string GameScene => ThemeEnabled ? Constant.SCENE_GAME_KR : Constant.SCENE_GAME;

    /// <summary>Fresh values have come: they count at once when nobody has looked yet.</summary>
    public static void Resolve(bool pThemeEnabled, bool pItemEnabled)
    {
        Preferences.Set(PREF_THEME, pThemeEnabled ? 1 : 0);
        Preferences.Set(PREF_ITEM, pItemEnabled ? 1 : 0);
        Preferences.Save();
        m_themeEnabled ??= Report(pThemeEnabled);
        m_itemEnabled ??= pItemEnabled;
    }

    private static bool Report(bool theme)
    {
        RFirebaseAnalytics.SetUserProperty(USER_PROPERTY_THEME, theme ? "true" : "false");
        return theme;
    }
}
