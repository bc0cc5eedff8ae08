using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// The database file under <see cref="Preferences"/>. What was written outlives a killed process, and after <see cref="Flush"/> a pulled
/// plug too.
/// </summary>
internal sealed class PreferenceFile : IDisposable
{
    private const int GeneralError = 1, ReadOnly = 8, DiskError = 10, Corrupt = 11, Constraint = 19, Mismatch = 20, NotADatabase = 26;
    private const int PageCut = 522; // the extended code of a disk error
    private const int WriteVersionOffset = 18, HighestWriteVersion = 2;
    private const int LongJournal = 8 << 20;
    private readonly SqliteConnection _connection;
    private readonly string _journalPath;
    private SafeFileHandle? _journal;

    private PreferenceFile(string source, SqliteOpenMode mode)
    {
        _journalPath = source + "-wal";
        var settings = new SqliteConnectionStringBuilder { DataSource = source, Mode = mode, Pooling = false, DefaultTimeout = 2 };
        _connection = new(settings.ToString());
    }

    /// <summary>True if the error's cause lies in the file's bytes, and not in the disk, the rights or another program.</summary>
    public static bool IsDamage(SqliteException error, string path) => error.SqliteErrorCode switch
    {
        GeneralError or Corrupt or Constraint or Mismatch or NotADatabase => true,
        DiskError => error.SqliteExtendedErrorCode == PageCut,
        ReadOnly => HasUnknownWriteVersion(path),
        _ => false,
    };

    private static bool HasUnknownWriteVersion(string path)
    {
        if (!File.Exists(path)) return false;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        file.Position = WriteVersionOffset;
        return file.ReadByte() > HighestWriteVersion;
    }

    /// <summary>Opens or makes the file for writing, and adds its rows to <paramref name="values"/>.</summary>
    public static PreferenceFile Open(string path, Dictionary<string, object> values)
    {
        try { return Open(path, values, sharesMemory: true); }
        catch (SqliteException error) when (error.SqliteErrorCode == DiskError) { return Open(path, values, sharesMemory: false); }
    }

    /// <param name="path">The file.</param>
    /// <param name="values">Gets its rows.</param>
    /// <param name="sharesMemory">
    /// False keeps the journal's index to this process, for the folders of some networks and virtual machines cannot share memory. Nobody
    /// else can read the file meanwhile.
    /// </param>
    private static PreferenceFile Open(string path, Dictionary<string, object> values, bool sharesMemory)
    {
        var file = new PreferenceFile(path, SqliteOpenMode.ReadWriteCreate);
        try
        {
            file._connection.Open();
            if (!sharesMemory) file.Run("PRAGMA locking_mode = EXCLUSIVE");
            file.Run("PRAGMA journal_mode = WAL");
            // Writes go to the journal without waiting for the disk, and nothing but a long journal is ever moved into the database.
            file.Run("PRAGMA synchronous = NORMAL");
            file.Run("PRAGMA wal_autocheckpoint = 0");
            if (file.IsCutInsidePage(path) || file.Run("PRAGMA quick_check(1)") is not "ok")
                throw new SqliteException("The file is malformed", Corrupt);
            file.Run("CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value)");
            file.Read("SELECT key, value FROM preference", row => Add(row, values));
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>True if the end of a page is missing. The database would take it for zeros, and read half a text without complaint.</summary>
    private bool IsCutInsidePage(string path)
    {
        if (!File.Exists(path)) return false; // a database in memory
        var pageSize = (long)Run("PRAGMA page_size")!;
        if (new FileInfo(path).Length % pageSize == 0) return false;
        // A page that a killed process was about to write is still in the journal. In the place of any other this writes zeros.
        Run("PRAGMA wal_checkpoint(TRUNCATE)");
        var isCut = new FileInfo(path).Length % pageSize != 0;
        Read("SELECT key, value FROM preference", row => isCut |= EndsInZeros(row));
        return isCut;
    }

    /// <summary>Adds every row that can be read without writing a byte: from a damaged file, or on a full or read-only disk.</summary>
    public static void Salvage(string path, Dictionary<string, object> values)
    {
        // Without locks and in exclusive mode the journal's index stays in memory. An absent journal must not be created.
        var noLocks = OperatingSystem.IsWindows() ? "vfs=win32-none" : "vfs=unix-none";
        var source = $"{new Uri(Path.GetFullPath(path)).AbsoluteUri}?{(File.Exists(path + "-wal") ? noLocks : "immutable=1")}";
        using var file = new PreferenceFile(source, SqliteOpenMode.ReadOnly);
        if (!Try(file._connection.Open)) return;
        Try(() => file.Run("PRAGMA locking_mode = EXCLUSIVE"));
        Try(() => file.Run("PRAGMA writable_schema = ON")); // reads on although pages are missing at the file's end
        // A missing page ends a search, so this one comes from all sides, and then reads each row by itself.
        var rows = new HashSet<long>();
        foreach (var search in (string[])["NOT INDEXED ORDER BY rowid", "NOT INDEXED ORDER BY rowid DESC", "ORDER BY key", "ORDER BY key DESC"])
            Try(() => file.Read("SELECT rowid FROM preference " + search, found => rows.Add(found.GetInt64(0))));
        // By position: the damage may be in a column's name.
        foreach (var row in rows)
            Try(() => file.Read($"SELECT * FROM preference NOT INDEXED WHERE rowid = {row}", found =>
            {
                if (!EndsInZeros(found)) Add(found, values);
            }));

        static bool Try(Action step)
        {
            try { step(); }
            catch (SqliteException)
            {
                return false; // what the other steps find is all there is to get
            }
            return true;
        }
    }

    /// <summary>True if the end of a text is missing: zeros stand in its place.</summary>
    private static bool EndsInZeros(SqliteDataReader row) =>
        Enumerable.Range(0, row.FieldCount).Any(column => row.GetValue(column) is string text && text.EndsWith('\0'));

    private void Read(string query, Action<SqliteDataReader> take)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = query;
        using var rows = command.ExecuteReader();
        while (rows.Read()) take(rows);
    }

    private static void Add(SqliteDataReader row, Dictionary<string, object> values)
    {
        if (row.FieldCount < 2 || row.GetValue(0) is not string key) return;
        values[key] = row.GetValue(1) switch
        {
            long whole => (int)whole,
            double number => (float)number,
            string text => text,
            _ => float.NaN, // the one number that the database keeps as NULL
        };
    }

    /// <summary>Writes these keys in one transaction. Keys without a value are deleted.</summary>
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

    /// <summary>
    /// Waits until the disk has everything that was written. Unlike the rest it may run beside a write, which then does not wait for it.
    /// </summary>
    public void Flush()
    {
        // A drive that allows no journal gets every write at once.
        if (_journal == null && !File.Exists(_journalPath)) return;
        _journal ??= File.OpenHandle(_journalPath, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        RandomAccess.FlushToDisk(_journal);
    }

    /// <summary>Makes an empty write: the first one in a journal waits for the disk, and the next ones do not.</summary>
    public void BeginJournal() => Run("PRAGMA user_version = 0");

    /// <summary>Moves a long journal into the database, which takes several flushes.</summary>
    public void ShortenJournal()
    {
        if (new FileInfo(_journalPath) is not { Exists: true, Length: > LongJournal }) return;
        Run("PRAGMA wal_checkpoint(TRUNCATE)");
        BeginJournal();
    }

    /// <summary>Gives a damaged file, with its journal, another name.</summary>
    public static string SetAside(string path)
    {
        var aside = Files.FreeName(Path.ChangeExtension(path, ".damaged.db"));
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

    public void Dispose()
    {
        _journal?.Dispose();
        _connection.Dispose();
    }
}
