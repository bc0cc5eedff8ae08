using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>The database file under <see cref="Preferences"/>. A write that has returned survives a pulled plug.</summary>
internal sealed class PreferenceFile : IDisposable
{
    private const int Corrupt = 11, NotADatabase = 26;
    private readonly SqliteConnection _connection;

    private PreferenceFile(string path)
    {
        Path = path;
        _connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 2 }.ToString());
    }

    public string Path { get; }

    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is Corrupt or NotADatabase;

    public static PreferenceFile Open(string path, Dictionary<string, object> values)
    {
        var file = new PreferenceFile(path);
        try
        {
            file._connection.Open();
            file.Run("PRAGMA journal_mode = WAL");
            file.Run("PRAGMA synchronous = FULL");
            if (file.Run("PRAGMA quick_check(1)") is not "ok") throw new SqliteException("The file is malformed", Corrupt);
            file.Run("CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value)");
            file.Read(values);
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    private void Read(Dictionary<string, object> values)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = "SELECT key, value FROM preference";
        using var rows = command.ExecuteReader();
        while (rows.Read())
            values[rows.GetString(0)] = rows.GetValue(1) switch
            {
                long whole => (int)whole,
                double number => (float)number,
                string text => text,
                _ => float.NaN, // the one number that the database keeps as nothing
            };
    }

    /// <summary>All of it or nothing: keys without a value are deleted.</summary>
    public void Write(IEnumerable<string> keys, Dictionary<string, object> values)
    {
        using var transaction = _connection.BeginTransaction();
        using var put = _connection.CreateCommand();
        put.CommandText = "INSERT OR REPLACE INTO preference VALUES ($key, $value)";
        using var delete = _connection.CreateCommand();
        delete.CommandText = "DELETE FROM preference WHERE key = $key";
        foreach (var key in keys)
        {
            var command = values.TryGetValue(key, out var value) ? put : delete;
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$key", key);
            if (value != null) command.Parameters.AddWithValue("$value", value is float.NaN ? DBNull.Value : value);
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    /// <summary>Gives a damaged file, with its journal, another name.</summary>
    public static string SetAside(string path)
    {
        var aside = Files.FreeName(System.IO.Path.ChangeExtension(path, ".damaged.db"));
        File.Move(path, aside);
        if (File.Exists(path + "-wal")) File.Move(path + "-wal", aside + "-wal", overwrite: true);
        File.Delete(path + "-shm");
        return aside;
    }

    private object? Run(string sql)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    public void Dispose() => _connection.Dispose();
}
