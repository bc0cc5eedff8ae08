/*
 * Opens the SQLite file, creates the tables if they are missing and runs parameterised statements
 * on one shared connection. Execute is for changes and Query for reading; both build their command
 * through Command and hold a lock on the connection, so requests on several threads take turns.
 */
using Microsoft.Data.Sqlite;

namespace DevServer;

/// <summary>The server's SQLite file. Statements take their values as ?1, ?2 and so on, and run one at a time.</summary>
internal sealed class Database : IDisposable
{
    private const string Schema = """
        PRAGMA foreign_keys = ON;
        CREATE TABLE IF NOT EXISTS profiles (
            id TEXT PRIMARY KEY,
            package TEXT NOT NULL,
            device TEXT NOT NULL,
            alias TEXT NOT NULL UNIQUE,
            level INTEGER NOT NULL,
            country TEXT NOT NULL,
            card TEXT NOT NULL,
            record TEXT NOT NULL,
            UNIQUE (package, device));
        CREATE TABLE IF NOT EXISTS sessions (
            access_hash TEXT PRIMARY KEY,
            refresh_hash TEXT NOT NULL,
            user TEXT NOT NULL REFERENCES profiles ON DELETE CASCADE,
            issued_at INTEGER NOT NULL);
        """;

    private readonly SqliteConnection _connection;

    public Database(string path)
    {
        // SQLite creates a missing file, but not a missing folder.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Without pooling, Dispose really closes the file instead of keeping its handle for later.
        _connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        _connection.Open();
        Execute(Schema);
    }

    /// <summary>Returns the number of rows that changed.</summary>
    public int Execute(string sql, params object[] values)
    {
        lock (_connection)
        {
            using var command = Command(sql, values);
            return command.ExecuteNonQuery();
        }
    }

    public List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params object[] values)
    {
        // The rows are read into a list under the lock, so no reader is open when the next
        // statement starts.
        lock (_connection)
        {
            using var command = Command(sql, values);
            using var reader = command.ExecuteReader();
            List<T> rows = [];
            while (reader.Read()) rows.Add(read(reader));
            return rows;
        }
    }

    public void Dispose() => _connection.Dispose();

    private SqliteCommand Command(string sql, object[] values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        // Parameters are named by position from 1, so a statement may use the same value several
        // times.
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command;
    }
}
