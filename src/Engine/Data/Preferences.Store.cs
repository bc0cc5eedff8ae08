using Microsoft.Data.Sqlite;

namespace Engine;

public static partial class Preferences
{
    private static readonly HashSet<string> s_changed = [];
    /// <summary>What the file held when this run last saw it; null while the file is open.</summary>
    private static Dictionary<string, object>? s_lastSeen;
    private static PreferenceFile? s_file;
    private static FileStream? s_lock;
    /// <summary>Null when this run never writes.</summary>
    private static string? s_path;

    /// <summary>True while changes cannot reach the disk. Memory that was asked for with <see cref="UseMemory"/> never fails.</summary>
    public static bool IsFailing { get; private set; }

    /// <summary>Forgets all values and keeps new ones in memory only, as tests want it.</summary>
    public static void UseMemory()
    {
        StopWriting();
        IsFailing = false;
        s_values.Clear();
        s_changed.Clear();
    }

    /// <summary>Loads the file in this folder. One that cannot be written is still read, and every save tries it again.</summary>
    public static void Open(string folder)
    {
        UseMemory();
        var path = s_path = Path.Combine(folder, "preferences.db");
        try
        {
            Directory.CreateDirectory(folder);
            s_lock = FolderLock.Take(folder);
            if (s_lock != null) Load(path);
            else
            {
                Fail("The game is already open in another window. What happens in this one will not be saved");
                StopWriting();
                PreferenceFile.Open(path, s_values).Dispose();
            }
        }
        catch (Exception error) when (IsStorageError(error))
        {
            if (s_lastSeen == null)
            {
                PreferenceFile.Salvage(path, s_values);
                s_lastSeen = new(s_values);
            }
            Fail($"Nothing is saved for now: {folder} cannot be written ({error.Message})");
        }
    }

    /// <summary>Brings all changes to the disk in one step. What could not be written is tried again with the next save.</summary>
    /// <returns>False if some change has not reached the disk.</returns>
    public static bool Save()
    {
        if (s_path is not { } path || s_changed.Count == 0) return !IsFailing;
        try
        {
            try
            {
                if (s_file == null && !Reopen(path)) return false;
                s_file!.Write(s_changed, s_values);
            }
            catch (SqliteException error) when (PreferenceFile.IsDamage(error, path))
            {
                // Memory still has everything: a new file loses nothing.
                BeginNewFile(path, SetAside(path));
            }
            s_changed.Clear();
            IsFailing = false;
        }
        catch (Exception error) when (IsStorageError(error))
        {
            Fail("Saving failed, and will be tried again: " + error.Message);
        }
        return !IsFailing;
    }

    private static void Load(string path)
    {
        try { s_file = PreferenceFile.Open(path, s_values); }
        catch (SqliteException error) when (PreferenceFile.IsDamage(error, path))
        {
            var aside = SetAside(path);
            PreferenceFile.Salvage(aside, s_values);
            BeginNewFile(path, aside);
        }
    }

    /// <summary>False for good if the file holds something that this run has not seen, and would write over.</summary>
    private static bool Reopen(string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(folder);
        s_lock ??= FolderLock.Take(folder);
        var stored = new Dictionary<string, object>();
        if (s_lock != null) s_file = PreferenceFile.Open(path, stored);
        if (s_file == null || !stored.All(static row => row.Value.Equals(s_lastSeen!.GetValueOrDefault(row.Key))))
        {
            StopWriting();
            return false;
        }
        s_changed.UnionWith(s_values.Keys);
        s_lastSeen = null;
        return true;
    }

    private static string SetAside(string path)
    {
        s_file?.Dispose();
        s_file = null;
        s_lastSeen ??= new(s_values);
        return PreferenceFile.SetAside(path);
    }

    private static void BeginNewFile(string path, string aside)
    {
        Log.Error($"The saved data is damaged. It was kept as {aside}, and a new file begun");
        s_changed.UnionWith(s_values.Keys);
        s_file = PreferenceFile.Open(path, []);
        s_lastSeen = null;
        s_file.Write(s_changed, s_values);
    }

    private static void StopWriting()
    {
        s_file?.Dispose();
        s_file = null;
        s_lock?.Dispose();
        s_lock = null;
        s_path = null;
        s_lastSeen = null;
    }

    private static void Fail(string message)
    {
        if (!IsFailing) Log.Error(message);
        IsFailing = true;
    }

    private static bool IsStorageError(Exception error) => error is SqliteException or IOException or UnauthorizedAccessException;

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
