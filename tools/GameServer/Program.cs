/*
 * Reads pairs of option and value from the command line, then starts the server and waits until it
 * is shut down. Each accepted pair replaces the options with a changed copy, so a later pair
 * overrides an earlier one of the same name. The exit code is 0 after an orderly end and 1 for bad
 * arguments or a caught error.
 */
using DevServer;
using Microsoft.Data.Sqlite;

var options = new ServerOptions { Log = Console.WriteLine };
for (var i = 0; i < args.Length; i += 2)
{
    // A last name without its value gives null here, which fails the guards below and leads to the
    // usage text.
    var value = args.ElementAtOrDefault(i + 1);
    switch (args[i])
    {
        case "--port" when ushort.TryParse(value, out var port):
            options = options with { Port = port };
            break;
        case "--database" when value is { Length: > 0 }:
            options = options with { Database = Path.GetFullPath(value) };
            break;
        case "--token-seconds" when uint.TryParse(value, out var seconds):
            options = options with { AccessLifetime = TimeSpan.FromSeconds(seconds) };
            break;
        default:
            Console.Error.WriteLine("""
                --port NUMBER           listens on this port of the loopback address (5080)
                --database FILE         keeps the profiles in this file
                --token-seconds NUMBER  access tokens expire after this long (900)
                """);
            return 1;
    }
}

try
{
    await using var server = await LocalServer.StartAsync(options);
    Console.WriteLine($"Serving {options.Database} at {server.Address}. Ctrl+C ends it.");
    await server.WaitForShutdownAsync();
    return 0;
}
catch (Exception error) when (error is IOException or SqliteException or UnauthorizedAccessException)
{
    Console.Error.WriteLine("The server cannot start: " + error.Message);
    return 1;
}
