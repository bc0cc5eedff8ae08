namespace Engine;

/// <summary>
/// A key-value store that outlives the program. A value is visible at once, and reaches the disk in one transaction at
/// <see cref="Save"/>, at pause and at quit.
/// </summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> s_values = [];

    internal const string DamageKey = "UntoldDamage";

    /// <summary>A save that another program holds up longer than this goes on beside the game.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(.1);
    private static readonly HashSet<string> s_changed = [];
    /// <summary>Null while the values live in memory only.</summary>
    private static PreferenceStore? s_store;
    /// <summary>True from a save that took too long until it is done: the next ones are not waited for.</summary>
    private static bool s_isLate;

    public static bool Has(string key) => s_values.ContainsKey(key);
    public static int GetInt(string key, int otherwise = 0) => s_values.GetValueOrDefault(key) is int value ? value : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => s_values.GetValueOrDefault(key) is float value ? value : otherwise;
    public static string GetText(string key, string otherwise = "") => s_values.GetValueOrDefault(key) as string ?? otherwise;
    public static bool GetBool(string key, bool otherwise = false) => GetInt(key, otherwise ? 1 : 0) != 0;

    /// <summary>The text as it was at the last good start, for a caller that cannot read the present one. Empty if there is none.</summary>
    public static string GetCopiedText(string key) => s_store?.GetCopiedText(key) ?? "";

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, bool value) => Put(key, value ? 1 : 0);
    /// <summary>Null deletes the key. Zero characters are dropped: in the file they are what a missing page leaves of a text.</summary>
    public static void Set(string key, string? value)
    {
        if (value == null) Remove(key);
        else Put(key, value.Replace("\0", ""));
    }

    public static void Delete(string key) => Remove(key);
    public static void DeleteAll() => RemoveAll();

    /// <summary>
    /// True once a start has found saved values damaged, also in later runs, until someone has told the player, sets it to false and saves.
    /// </summary>
    public static bool HasUntoldDamage { get => GetBool(DamageKey); set => Set(DamageKey, value); }

    /// <summary>True while changes cannot reach the disk. Memory that was asked for with <see cref="UseMemory"/> never fails.</summary>
    public static bool IsFailing => s_store is { IsFailing: true };

    /// <summary>True when another copy of the game has the file, so that this one never saves.</summary>
    public static bool IsOpenElsewhere => s_store is { IsForeign: true };

    /// <summary>Lets every save take the time that it needs, so that headless apps repeat exactly.</summary>
    internal static bool IsPatient { get; set; }

    /// <summary>Forgets all values and keeps new ones in memory only, as tests want it.</summary>
    public static void UseMemory()
    {
        s_store?.Dispose();
        LogErrors();
        s_store = null;
        s_isLate = false;
        s_values.Clear();
        s_changed.Clear();
    }

    /// <summary>Loads the file in this folder. One that cannot be written is still read, and every save tries it again.</summary>
    public static void Open(string folder)
    {
        UseMemory();
        s_store = new(folder, s_values);
        LogErrors();
    }

    /// <summary>Hands all changes to the saving thread, which writes them in one step. The frame goes on.</summary>
    public static void BeginSave()
    {
        if (IsPatient) Save();
        else HandOver();
    }

    /// <summary>
    /// Saves all changes in one step, and returns when killing the game cannot lose them any more. That takes less than a millisecond,
    /// unless another program locks the file: then the save goes on in the background.
    /// </summary>
    /// <returns>False if some change is not saved yet. It is tried again.</returns>
    public static bool Save()
    {
        HandOver();
        return Wait(IsPatient ? Timeout.InfiniteTimeSpan : s_isLate || IsFailing ? TimeSpan.Zero : s_patience);
    }

    /// <summary>
    /// Saves like <see cref="Save"/>, and waits for the disk itself: from then on a pulled plug loses nothing either. On slow disks that
    /// holds the game up for some frames.
    /// </summary>
    public static bool Flush()
    {
        HandOver();
        var isSaved = Wait(Timeout.InfiniteTimeSpan);
        s_store?.Flush();
        LogErrors();
        return isSaved && !IsFailing;
    }

    /// <summary>Lets a game that starts now wait for this one's last save, however slow the disk is.</summary>
    internal static void AnnounceEnd() => Guard.Run(static () => s_store?.AnnounceEnd(), "The folder's lock");

    private static void HandOver()
    {
        if (s_store == null || (s_changed.Count == 0 && !IsFailing)) return;
        s_store.HandOver(s_changed.Select(static key => KeyValuePair.Create(key, s_values.GetValueOrDefault(key))));
        s_changed.Clear();
    }

    private static bool Wait(TimeSpan longest)
    {
        s_isLate = s_store?.Wait(longest) == false;
        LogErrors();
        return !s_isLate && !IsFailing;
    }

    /// <summary>Logs what went wrong on other threads.</summary>
    internal static void LogErrors()
    {
        while (s_store != null && s_store.TryTakeError(out var line)) Log.Error(line);
    }

    private static void Put(string key, object value)
    {
        if (s_values.TryGetValue(key, out var old) && old.Equals(value)) return;
        s_values[key] = value;
        s_changed.Add(key);
    }

    private static void Remove(string key)
    {
        if (s_values.Remove(key)) s_changed.Add(key);
    }

    private static void RemoveAll()
    {
        s_changed.UnionWith(s_values.Keys);
        s_values.Clear();
    }
}
