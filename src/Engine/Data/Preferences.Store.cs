using Microsoft.Data.Sqlite;

namespace Engine;

public static partial class Preferences
{
    private static readonly HashSet<string> s_changed = [];
    private static PreferenceFile? s_file;
    private static FileStream? s_lock;
    private static bool s_failing;

    /// <summary>Forgets everything; what is set from now on ends with the program. The usual state of tests.</summary>
    public static void UseMemory()
    {
        s_file?.Dispose();
        s_lock?.Dispose();
        s_file = null;
        s_lock = null;
        s_values.Clear();
        s_changed.Clear();
    }

    /// <summary>Goes on with what the file in this folder holds. Without a writable folder the game runs on memory.</summary>
    public static void Open(string folder)
    {
        UseMemory();
        s_failing = false;
        try
        {
            Directory.CreateDirectory(folder);
            s_lock = FolderLock.Take(folder);
            s_file = Read(Path.Combine(folder, "preferences.db"));
            if (s_lock != null) return;
            s_file.Dispose();
            s_file = null;
            Log.Error("The game is already open in another window. What happens in this one will not be saved");
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            s_values.Clear();
            Log.Error($"Nothing will be saved: {folder} cannot be used ({error.Message})");
        }
    }

    private static PreferenceFile Read(string path)
    {
        try { return PreferenceFile.Open(path, s_values); }
        catch (SqliteException error) when (PreferenceFile.IsDamage(error))
        {
            s_values.Clear();
            return Replace(path);
        }
    }

    private static PreferenceFile Replace(string path)
    {
        var aside = PreferenceFile.SetAside(path);
        Log.Error($"The saved data is damaged. It was kept as {aside}, and a new file begun");
        return PreferenceFile.Open(path, []);
    }

    /// <summary>Brings all changes to the disk in one step. What could not be written is tried again with the next save.</summary>
    public static void Save()
    {
        if (s_file == null || s_changed.Count == 0) return;
        try
        {
            try { s_file.Write(s_changed, s_values); }
            catch (SqliteException error) when (PreferenceFile.IsDamage(error))
            {
                // Memory still has everything: a new file loses nothing.
                s_file.Dispose();
                s_file = Replace(s_file.Path);
                s_changed.UnionWith(s_values.Keys);
                s_file.Write(s_changed, s_values);
            }
            s_changed.Clear();
            s_failing = false;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (!s_failing) Log.Error("Saving failed, and will be tried again: " + error.Message);
            s_failing = true;
        }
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
