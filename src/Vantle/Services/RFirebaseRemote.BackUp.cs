using Newtonsoft.Json;

namespace Vantle.Service;

// The answers of a run, stored for the next start.
public static partial class RFirebaseRemote
{
    /// <summary>Has the backup written at focus loss and at quit. The first value that is backed up calls this.</summary>
    private static void Initialize()
    {
        Application.Focused += OnFocusChanged;
        Application.Quitting += BackUpIfChanged;
    }

    /// <summary>The key's text in the stored backup; null if it has none.</summary>
    public static string? GetBackUpValue(string key) => ReadBackUp().GetValueOrDefault(key);

    /// <summary>Adds or replaces a value of the backup, which is written at the next focus loss or at quit.</summary>
    public static void BackUp(string key, object value)
    {
        if (m_BackUpValues.Value.Count == 0) Initialize();
        m_BackUpValues.Value[key] = value;
        m_Changed.Value = true;
    }

    /// <summary>Writes the values of this run in the place of the stored backup.</summary>
    public static void BackUp()
    {
        Preferences.Set(BACK_UP_KEY, GeneralJson.Write(m_BackUpValues.Value));
        Preferences.Save();
        m_Changed.Value = false;
    }

    private static void OnFocusChanged(bool focus)
    {
        if (!focus) BackUpIfChanged();
    }

    private static void BackUpIfChanged()
    {
        if (m_Changed.Value) BackUp();
    }

    private static Dictionary<string, string> ReadBackUp()
    {
        var text = Preferences.GetText(BACK_UP_KEY);
        if (text.Length == 0) return [];
        try { return GeneralJson.Read<Dictionary<string, string>>(text) ?? []; }
        catch (JsonException error)
        {
            Debug.LogError("Failed to deserialize or merge data: " + error.Message);
            return [];
        }
    }
}
