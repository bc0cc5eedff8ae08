using Desktop.Services;
using Desktop.Store;
using Engine;
using LiveOps;
using Pexa.GameServer;

LanguageRules.DoWithoutMissing();
Terminal.Attach();
var developer = false;
string? server = null;
var storeAnswer = TestStoreAnswer.Ask;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--data" when i + 1 < args.Length && args[i + 1].Length > 0:
            Files.DataFolder = Path.GetFullPath(args[++i]);
            break;
        // The parser would take numbers too.
        case "--store" when i + 1 < args.Length && args[i + 1].All(char.IsLetter)
            && Enum.TryParse(args[i + 1], ignoreCase: true, out storeAnswer):
            i++;
            break;
        case "--server" when i + 1 < args.Length
            && Uri.TryCreate(args[i + 1], UriKind.Absolute, out var address) && address.Scheme.StartsWith("http"):
            server = args[++i];
            break;
        case "--developer":
            developer = true;
            break;
        default:
            Console.Error.WriteLine($"""
                Not understood: {string.Join(' ', args[i..].Select(static word => $"\"{word}\""))}
                --data FOLDER   keeps the saved game in this folder
                --store ANSWER  how the test store answers: ask (the default), pay, cancel, fail, defer or silent
                --server URL    keeps a copy of the saved game on the game server at this address
                --developer     with log and developers' keys: F1 options, F2 difficulty,
                                up and down for the next level, "win", "lose", K picture
                """);
            return 1;
    }
}

Log.ConsoleLevel = developer ? LogLevel.Info : LogLevel.Warning;
using var log = LogFile.Open();
var played = WindowApp.Run(() =>
{
    if (developer) Vantle.Debug.EnableForThisRun();
    if (server != null) GameClientApi.Setting.serverUrl = server;
    OutsideServices.Plug(storeAnswer);
    GameScenes.Open();
});
return played ? 0 : 1;
