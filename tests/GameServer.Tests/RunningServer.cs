using System.Collections.Concurrent;
using DevServer;
using Microsoft.Data.Sqlite;

namespace GameServerTests;

/// <summary>The developers' server on a free port, with a clock that the test moves.</summary>
public sealed class RunningServer : TimeProvider, IDisposable
{
    private readonly ConcurrentQueue<string> _requests = [];
    private readonly LocalServer _server;
    private TimeSpan _ahead;

    public RunningServer()
    {
        var options = new ServerOptions { Port = 0, Database = Path.Combine(Folder, "server.db"), Clock = this, Log = _requests.Enqueue };
        // Off the main thread: a running app would hold the continuations back until its next frame.
        _server = Task.Run(() => LocalServer.StartAsync(options)).Result;
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("server").FullName;
    public string Address => _server.Address;

    /// <summary>The requests since the last call, as the name of the operation and the status.</summary>
    public string[] TakeRequests()
    {
        string[] requests = [.. _requests.Select(static line => line.Split(' ')).Select(static line => $"{Operation(line[1])} {line[2]}")];
        _requests.Clear();
        return requests;

        static string Operation(string path) => path.Split('/').ElementAtOrDefault(3) ?? path;
    }

    /// <summary>Changes the text of all saved games.</summary>
    public void EditRecords(string text, string replacement) =>
        Assert.Equal(1, Edit("UPDATE profiles SET record = replace(record, ?1, ?2)", text, replacement));

    /// <summary>Loses all profiles, and perhaps the tokens of their owners as well.</summary>
    public void Forget(bool keepsTokens) => Edit($"PRAGMA foreign_keys = {(keepsTokens ? "OFF" : "ON")}; DELETE FROM profiles");

    private int Edit(string sql, params string[] values)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command.ExecuteNonQuery();
    }

    public void Skip(TimeSpan time) => _ahead += time;
    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + _ahead;

    public void Dispose()
    {
        Task.Run(() => _server.DisposeAsync().AsTask()).Wait();
        Directory.Delete(Folder, recursive: true);
    }
}
