/*
 * Reads the command line, opens the log and runs the game window, passing it the local functions
 * that start the game, report a fault or say that the game is already open. Those functions use
 * the values that the argument loop collects, so the loop has to finish first. The exit code is 0
 * for help or a game that ran, and 1 for a misused option or a failed run.
 */
using Desktop.Services;
using Desktop.Store;
using Engine;
using LiveOps;
using LiveOps.UI;
using Pexa.GameServer;

LanguageRules.DoWithoutMissing();
Terminal.Attach();
const string Help = """
    --data FOLDER   keeps the saved game in this folder
    --store ANSWER  how the test store answers: ask (the default), pay, cancel, fail, defer or silent
    --server URL    keeps a copy of the saved game on the game server at this address
    --developer     with log and developers' keys: F1 options, F2 difficulty,
                    up next level, down previous level, "win", "lose", K picture
    """;
string[] options = ["--data", "--store", "--server", "--developer"];
var developer = false;
string? server = null;
// A failed parse overwrites this, but the same word then reaches the case for misused options,
// which ends the program.
var storeAnswer = TestStoreAnswer.Ask;
var unknown = new List<string>();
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
        // The scheme check lets http and https through and refuses other absolute addresses, such
        // as those of files.
        case "--server" when i + 1 < args.Length
            && Uri.TryCreate(args[i + 1], UriKind.Absolute, out var address) && address.Scheme.StartsWith("http"):
            server = args[++i];
            break;
        case "--developer":
            developer = true;
            break;
        case "--help":
            Log.Print(LogLevel.Info, Help);
            return 0;
        // A known option gets here when its own case refused it: "--store 5" because of the digit,
        // "--data" as the last word, or "--data=x" because values are separate words.
        case var word when options.Contains(word.Split('=')[0]):
            Log.Print(LogLevel.Error, $"Not understood: {string.Join(' ', args[i..].Select(static each => $"\"{each}\""))}\n{Help}");
            return 1;
        default:
            // NameOf turns "--pass=abc" into "--pass", and a word without a leading dash into "…".
            unknown.Add(NameOf(args[i]));
            break;
    }
}

Log.ConsoleLevel = developer ? LogLevel.Info : LogLevel.Warning;
// Comes after the loop because --data may have moved the folder in which the log lies. It can be
// null, which TellFault checks.
using var log = LogFile.Open();
// The programs that start games add words of their own.
if (unknown.Count > 0) Log.Warning($"Not understood, and ignored: {string.Join(' ', unknown)} (--help lists the options)");
var played = WindowApp.Run(Start, TellFault, TellOpen);
OpenLibraries.LeaveThem();
return played ? 0 : 1;

// Without the word's value, which may be a password.
static string NameOf(string word) =>
    word.StartsWith('-') ? string.Concat(word.TakeWhile(static letter => char.IsAsciiLetter(letter) || letter is '-' or '_')) : "…";

// The debug switch and the server address are set before services and scenes exist, so they hold
// from the first scene on.
void Start()
{
    if (developer) Vantle.Debug.EnableForThisRun();
    if (server != null) GameClientApi.Setting.serverUrl = server;
    OutsideServices.Plug(storeAnswer);
    GameScenes.Open();
}

void TellFault(string fault)
{
    var text = fault.Replace(". ", ".\n"); // not every box wraps its lines
    MessageBox.Show(log == null ? text : $"{text}\n\nDetails are in\n{Files.InData("log.txt")}", isFault: true);
}

static void TellOpen()
{
    // Must come before Get, which reads the notice in the current language.
    LocalizationsManager.CurrentLanguage = LocalizationsManager.GetSystemLanguage();
    MessageBox.Show(NoticeTexts.AlreadyOpen.Get(), isFault: false);
}
