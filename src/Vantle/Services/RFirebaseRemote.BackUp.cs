namespace Vantle.Service;

// The answers of a run, stored for the next start.
public static partial class RFirebaseRemote
{
    /// <summary>Adds or replaces a value of the backup, which is written at the next focus loss or at quit.</summary>
    public static void BackUp(string key, object value)
    {
        if (m_BackUpValues.Value.Count == 0) // from now on there is something to lose
        {
            Application.Focused += OnFocusChanged;
            Application.Quitting += BackUpIfChanged;
        }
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
        if (GeneralJson.TryRead<Dictionary<string, string>>(text, out var stored)) return stored;
        if (text.Length > 0) Debug.LogWarning("Failed to deserialize or merge data: the backup is no JSON object of plain values");
        return [];
    }
}
