using System.Buffers.Binary;
using System.Text;
using System.Text.Unicode;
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

    /// <summary>
    /// True if the file can only be read until it is opened anew: Windows opens it like that while a backup or a scanner reads it.
    /// </summary>
    public static bool IsOpenForReadingOnly(Exception error) => error is SqliteException { SqliteExtendedErrorCode: ReadOnly };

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
        if (IsCutInsidePage(path)) throw Malformed(); // without having touched it: whoever looks next must see it too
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
            // Unlike the quick check, this one notices a wrong letter in a key, which would hide the value.
            if (file.Run("PRAGMA integrity_check(1)") is not "ok") throw Malformed();
            file.Run("CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value)");
            file.Read("SELECT key, value FROM preference", row =>
            {
                if (IsTorn(row)) throw Malformed();
                Add(row, values);
            });
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Waits ten seconds at most for a backup or a scanner that has the file or its journal to itself. A game that begins without the old
    /// values never writes over them, and would not be saved.
    /// </summary>
    public static void WaitUntilReadable(string path)
    {
        for (var tries = 0; tries < 100; tries++)
        {
            try
            {
                Array.ForEach([path, path + "-wal"], TryReading);
                return;
            }
            catch (IOException error) when (FolderLock.IsBusy(error)) { Thread.Sleep(100); }
        }

        static void TryReading(string file)
        {
            if (File.Exists(file)) File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete).Dispose();
        }
    }

    /// <summary>True if the file has lost all its bytes. One that is being made has another kind of journal beside it.</summary>
    public static bool IsEmptied(string path) => new FileInfo(path) is { Exists: true, Length: 0 } && !File.Exists(path + "-journal");

    private static SqliteException Malformed() => new("The file is malformed", Corrupt);

    /// <summary>
    /// True if the end of a page is missing, in the file and in the journal. The database would take it for zeros, and read half a value
    /// without complaint.
    /// </summary>
    private static bool IsCutInsidePage(string path)
    {
        const int PageSizeOffset = 16;
        if (!File.Exists(path)) return false; // new, or a database in memory
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Span<byte> header = stackalloc byte[PageSizeOffset + 2];
        if (file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false) < header.Length) return false;
        var pageSize = BinaryPrimitives.ReadUInt16BigEndian(header[PageSizeOffset..]);
        return pageSize > 1 && file.Length % pageSize != 0 && !IsInJournal(path + "-wal", file.Length / pageSize + 1, pageSize);
    }

    /// <summary>True if a write that was completed has put this page into the journal, as a killed process leaves it.</summary>
    private static bool IsInJournal(string path, long page, int pageSize)
    {
        const int HeaderSize = 32, RoundOffset = 16, FrameHeaderSize = 24, FrameRoundOffset = 8, FrameCommitOffset = 4;
        if (!File.Exists(path)) return false;
        using var journal = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Span<byte> header = stackalloc byte[HeaderSize], frame = stackalloc byte[FrameHeaderSize];
        if (journal.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) < HeaderSize) return false;
        var isWritten = false;
        while (journal.Position + FrameHeaderSize + pageSize <= journal.Length)
        {
            journal.ReadExactly(frame);
            if (!frame[FrameRoundOffset..].StartsWith(header.Slice(RoundOffset, 8))) return false; // left from an earlier round
            isWritten |= BinaryPrimitives.ReadUInt32BigEndian(frame) == page;
            if (isWritten && BinaryPrimitives.ReadUInt32BigEndian(frame[FrameCommitOffset..]) != 0) return true;
            journal.Position += pageSize;
        }
        return false;
    }

    /// <summary>
    /// Adds every row that can be read without writing a byte: from a damaged file, or on a full or read-only disk. What is missing then
    /// comes from the copy.
    /// </summary>
    public static void Salvage(string path, Dictionary<string, object> values)
    {
        ReadWhatIsLeft(path, values);
        foreach (var (key, value) in ReadCopy(path)) values.TryAdd(key, value);
    }

    private static void ReadWhatIsLeft(string path, Dictionary<string, object> values)
    {
        // Without locks and in exclusive mode the journal's index stays in memory. An absent journal must not be created.
        var noLocks = OperatingSystem.IsWindows() ? "vfs=win32-none" : "vfs=unix-none";
        var source = $"{Files.AddressOf(path)}?{(File.Exists(path + "-wal") ? noLocks : "immutable=1")}";
        using var file = new PreferenceFile(source, SqliteOpenMode.ReadOnly);
        if (!Try(file._connection.Open)) return;
        Try(() => file.Run("PRAGMA locking_mode = EXCLUSIVE"));
        Try(() => file.Run("PRAGMA writable_schema = ON")); // reads on although pages are missing at the file's end
        // A missing page ends a search, so this one comes from all sides, and then reads each row by itself.
        var rows = new HashSet<long>();
        var end = "";
        Try(() => end = IsCutInsidePage(path) ? Encoding.Latin1.GetString(File.ReadAllBytes(path)) : "");
        string[] searches = ["NOT INDEXED ORDER BY rowid", "NOT INDEXED ORDER BY rowid DESC", "ORDER BY key", "ORDER BY key DESC"];
        foreach (var search in searches)
            Try(() => file.Read("SELECT rowid FROM preference " + search, found => rows.Add(found.GetInt64(0))));
        // By position: the damage may be in a column's name.
        foreach (var row in rows)
            Try(() => file.Read($"SELECT * FROM preference NOT INDEXED WHERE rowid = {row}", found =>
            {
                if (!IsTorn(found) && !IsCutNumber(found, end)) Add(found, values);
            }));

        static bool Try(Action step)
        {
            try { step(); }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
            {
                return false; // what the other steps find is all there is to get
            }
            return true;
        }
    }

    /// <summary>
    /// True if the row holds what was never written: a text with zeros, which a missing page leaves, or with bytes that are no letters; or
    /// bare bytes, which one wrong bit makes of a text.
    /// </summary>
    private static bool IsTorn(SqliteDataReader row) => Enumerable.Range(0, row.FieldCount).Any(column => row.GetValue(column) switch
    {
        string => row.GetFieldValue<byte[]>(column) is var text && (text.Contains((byte)0) || !Utf8.IsValid(text)),
        byte[] => true,
        _ => false,
    });

    /// <summary>True if the file ends within a number, whose bytes follow its key.</summary>
    private static bool IsCutNumber(SqliteDataReader row, string end) => row.GetValue(1) is not string && row.GetValue(0) is string key
        && end.AsSpan(Math.Max(0, end.Length - key.Length - sizeof(long) + 1)).Contains(key, StringComparison.Ordinal);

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
        Files.FlushToDisk(_journal);
    }

    /// <summary>Makes an empty write: the first one in a journal waits for the disk, and the next ones do not.</summary>
    public void BeginJournal() => Run("PRAGMA user_version = 0");

    public void ShortenJournal()
    {
        if (new FileInfo(_journalPath) is { Exists: true, Length: > LongJournal }) MoveJournal();
    }

    /// <summary>Moves the journal into the database, which takes several flushes. False if another program keeps it from that.</summary>
    public bool MoveJournal()
    {
        var isMoved = Run("PRAGMA wal_checkpoint(TRUNCATE)") is 0L;
        BeginJournal();
        return isMoved;
    }

    /// <summary>
    /// Puts a new file with these values in the place of a damaged one, which must be closed, and tells where that is kept. Whenever the
    /// process is killed, one of the two is whole and <see cref="FinishRepair"/> finds it.
    /// </summary>
    public static string Repair(string path, Dictionary<string, object> values)
    {
        WriteWhole(Repaired(path), values);
        return FinishRepair(path)!;
    }

    /// <summary>Writes a file that exists only once the disk has all of it.</summary>
    private static void WriteWhole(string path, Dictionary<string, object> values)
    {
        var draft = path + ".new";
        DeleteDraft(); // if a run was killed here
        try
        {
            using (var file = Open(draft, []))
            {
                file.Write(values.Keys, values);
                file.Run("PRAGMA wal_checkpoint(TRUNCATE)"); // it moves without its journal
            }
            File.Move(draft, path, overwrite: true);
        }
        finally
        {
            DeleteDraft(); // a full disk needs the room
        }

        void DeleteDraft() => Array.ForEach(["", "-wal", "-shm"], part => File.Delete(draft + part));
    }

    /// <summary>Sets a damaged file aside, with its journal, if a new one is ready to take its place. Else it returns null.</summary>
    public static string? FinishRepair(string path)
    {
        if (!File.Exists(Repaired(path))) return null;
        var aside = Files.FreeName(Path.ChangeExtension(path, ".damaged.db"));
        if (File.Exists(path + "-wal")) File.Move(path + "-wal", aside + "-wal", overwrite: true);
        if (File.Exists(path)) File.Move(path, aside);
        File.Delete(path + "-shm");
        File.Move(Repaired(path), path);
        return aside;
    }

    private static string Repaired(string path) => Path.ChangeExtension(path, ".repaired.db");

    // The copy of the file, for a start that finds it damaged.

    /// <summary>Makes the copy anew. Whenever the process is killed or the plug pulled, the old one or the new one is whole.</summary>
    public static void Copy(string path, Dictionary<string, object> values) => WriteWhole(CopyOf(path), values);

    /// <summary>The values in the copy; none if there is no copy.</summary>
    public static Dictionary<string, object> ReadCopy(string path)
    {
        var values = new Dictionary<string, object>();
        if (File.Exists(CopyOf(path))) ReadWhatIsLeft(CopyOf(path), values);
        return values;
    }

    public static bool HasCopy(string path) => File.Exists(CopyOf(path));
    public static void DeleteCopy(string path) => File.Delete(CopyOf(path));

    /// <summary>Whoever deletes the file by its name and a star means the copy too.</summary>
    private static string CopyOf(string path) => path + ".copy";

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
