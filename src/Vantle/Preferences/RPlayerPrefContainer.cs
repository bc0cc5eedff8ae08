namespace Vantle;

/// <summary>Knows every <see cref="RPlayerPref"/>, so that one call writes what has changed.</summary>
public static class RPlayerPrefContainer
{
    private static readonly List<RPlayerPref> m_RPlayerPrefs = [];

    static RPlayerPrefContainer() => App.Stopped += m_RPlayerPrefs.Clear;

    internal static void Register(RPlayerPref pChange)
    {
        var place = m_RPlayerPrefs.FindIndex(p => p.key == pChange.key);
        if (place < 0)
        {
            m_RPlayerPrefs.Add(pChange);
            return;
        }
        // The new value is about to read the key, and must find what its predecessor had not saved yet.
        if (m_RPlayerPrefs[place].GetType() == pChange.GetType()) m_RPlayerPrefs[place].SaveChange();
        m_RPlayerPrefs[place] = pChange;
    }

    public static void SaveChanges()
    {
        foreach (var pref in m_RPlayerPrefs) pref.SaveChange();
    }

    public static void DeleteAll()
    {
        foreach (var pref in m_RPlayerPrefs) pref.Delete();
    }
}
