namespace Vantle;

/// <summary>Knows every <see cref="RPlayerPref"/>, so that one call writes what has changed.</summary>
public static class RPlayerPrefContainer
{
    private static readonly PerRun<List<RPlayerPref>> m_RPlayerPrefs = new(() => []);

    internal static void Register(RPlayerPref pChange)
    {
        var place = m_RPlayerPrefs.Value.FindIndex(p => p.key == pChange.key);
        if (place < 0)
        {
            m_RPlayerPrefs.Value.Add(pChange);
            return;
        }
        // The new value is about to read the key, and must find what its predecessor had not saved yet.
        if (m_RPlayerPrefs.Value[place].GetType() == pChange.GetType()) Save(m_RPlayerPrefs.Value[place]);
        m_RPlayerPrefs.Value[place] = pChange;
    }

    /// <summary>One that fails is logged, and keeps no other from being saved.</summary>
    public static void SaveChanges()
    {
        m_RPlayerPrefs.Value.ForEach(Save);
    }

    public static void DeleteAll()
    {
        foreach (var pref in m_RPlayerPrefs.Value) pref.Delete();
    }

    private static void Save(RPlayerPref pref) => Guard.Run(pref.SaveChange, pref.key);
}
