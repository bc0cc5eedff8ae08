/*
 * Turns the words of the command line into one task and its result into the exit code. The
 * settings at the top come first, since they hold for whatever runs afterwards. The switch then
 * takes the first case whose pattern fits, and the functions at the end turn names and numbers
 * into stages, levels or screens. A RefusedException from any of this ends as one line on the
 * error output and exit code 1; other exceptions keep their trace.
 */
using Engine;
using Stages;
using Workbench;

// What developers look at and measure with, away from the game.
NativeHeap.KeepSmall(); // as in a window
Culture.Fix(); // times are written like 1.6 on every machine
Log.ConsoleLevel = LogLevel.Warning; // as in the game
try
{
    // A pattern without a slice fits only that exact number of words. Cases with fixed words stand
    // before those that take any word in the same place.
    switch (args)
    {
        case ["shots", var folder, .. var names]:
            // The first word after the folder chooses the stages, and the rest goes to Shots as it
            // is.
            return Shots.Save(StagesNamed(names.FirstOrDefault() ?? ""), folder, [.. names.Skip(1)]);
        case ["film", var file, var name, var from, var to, .. var words]:
            // StagesNamed throws rather than return an empty list, so there is a first stage to
            // take. When several names fit, it is the first in the order of AllStages.
            return Film.Save(StagesNamed(name)[0], file, from, to, words);
        case ["stages", .. var names]:
            // The browser gets all stages and the name beside them, so a name that fits nothing is
            // not refused here.
            Browser.Open(AllStages(), names.FirstOrDefault() ?? "");
            return 0;
        case ["bench"]:
            Bench.Run(AllStages().Where(s => s.Name is "BoardLike/Full" or "Board/Level20" or "Mechanic/All"));
            Bench.Play();
            ListBench.Run();
            MemoryBench.Run(meanwhile: static () => ScreenBench.Run()); // the screens' ratios do not mind the load
            OpeningBench.Run();
            return StartTime.Compare();
        case ["bench", "screens", .. var names]:
            // More words are accepted, but the first alone counts.
            ScreenBench.Run(ScreensNamed(names.FirstOrDefault() ?? ""));
            return Bench.ExitCode;
        case ["bench", "openings"]:
            OpeningBench.Run(shown: 20);
            return Bench.ExitCode;
        case ["bench", "memory"]:
            MemoryBench.Run();
            return Bench.ExitCode;
        case ["bench", "start"]:
            return StartTime.Compare();
        case [OpeningBench.RoundCommand]:
            return OpeningBench.PlayRound();
        case [MemoryBench.TourCommand]:
            return MemoryBench.Tour();
        case ["bench", "lists"]:
            ListBench.Run();
            return Bench.ExitCode;
        // Gets what the fixed words above left over, so a stage cannot be reached by a name such
        // as "lists" or "memory" alone.
        case ["bench", var name]:
            return Bench.Run(StagesNamed(name));
        case ["autoplay", var levels]:
            return AutoPlay.Run(LevelsNamed(levels));
        case ["autoplay", var levels, "--runs", var runs]:
            return AutoPlay.Run(LevelsNamed(levels), Words.Number(runs));
        // TrialCrew starts the program again with this word and talks to it in lines. It reads the
        // first line of standard output as the answer to its first trial, so nothing on the way
        // here may print there.
        case [TrialCrew.WorkerCommand]:
            return TrialCrew.Work();
        case ["level-table"]:
            return Try(static () => LevelTable.Write(fresh: false));
        // Stands before the case that takes any word, where "--fresh" would be read as a choice of
        // levels.
        case ["level-table", "--fresh"]:
            return Try(static () => LevelTable.Write(fresh: true));
        case ["level-table", var levels]:
            return Try(() => LevelTable.Write(fresh: false, only: levels));
        // The first process only starts a second with the same words and passes on its exit code.
        // The second finds the setting in its environment, so HasRoom holds and it goes on to the
        // cases below. Without this condition each process would start another. The slice catches
        // wrong words too, which then get the help from the second process.
        case ["level-tune", ..] when !OwnProcess.HasRoom:
            return OwnProcess.RunWithRoom(args);
        case ["level-tune", var levels]:
            return Try(() => LevelTuner.Tune(levels));
        case ["level-tune", var levels, "--tries", var tries]:
            return Try(() => LevelTuner.Tune(levels, Words.Number(tries, least: 0)));
        case ["levels", .. var sketches]:
            return Try(() => LevelFiles.Make(sketches));
        // One more word at most: with two, no case fits and the help is shown. Without any,
        // LevelsNamed gets null.
        case ["level-sheet", var file, .. { Length: <= 1 } levels]:
            return LevelSheet.Save(file, LevelsNamed(levels.FirstOrDefault()));
        case ["art-check"]:
            return ArtCheck.Run();
        case ["one-color-sets"]:
            return OneColorSets.Save();
        case ["program-icons"]:
            return ProgramIcons.Save();
        case [StartTime.ShowCommand, var kind, var dataFolder]:
            return StartTime.Show(kind, dataFolder);
        case ["season", var days, .. { Length: <= 1 } seed]:
            // Without a seed it is 1 and not a random one.
            return Season.Run(Words.Number(days), Words.Number(seed.FirstOrDefault("1")));
        case [Season.PlayerCommand, var pays, var oddClock, var days, var playerSeed]:
            // These words are parsed strictly, without the checks of Words.Number. The case is not
            // in the help.
            return Season.Play(bool.Parse(pays), bool.Parse(oddClock), int.Parse(days), int.Parse(playerSeed));
        case ["endure-wins", var wins]:
            // The least number of wins is one more than EarlyWin, so that there is a win after it.
            return Endurance.Wins(Words.Number(wins, least: Endurance.EarlyWin + 1));
        case ["endure", var levels, .. { Length: <= 1 } seed]:
            return Endurance.Levels(Words.Number(levels), Words.Number(seed.FirstOrDefault("1")));
        default:
            // Also reached without any words. Since the exit code is 1, a mistyped command in a
            // script counts as failed.
            Console.WriteLine("""
                stages [NAME]         shows stages in a window, beginning with the first whose name holds NAME
                shots FOLDER [NAME]   saves stages as pictures: all, or those whose name holds NAME, or one of NAME,NAME.
                                      More words: a window size such as 1280x800, a language such as de, moments in seconds such as 0.2 1.5
                film FILE NAME FROM TO [X,Y,W,H]   saves a stage's motion between two moments as one picture, a frame every 0.05 s
                                      More words: taps on the way, in their order, such as Play@1.5
                bench [NAME]          measures boards and play, "lists", "screens", first "openings", "memory" and the "start"; or stages
                autoplay LEVELS [--runs N]   lets the simulated players play levels (3, 1-20, 1,5) and says how they go
                level-table [--fresh | LEVELS]   the same for all that it has not played here yet, as assets/levels/README.md shows them;
                                      --fresh plays all again, and with LEVELS all others keep what the table says of them
                level-tune LEVELS [--tries N]   fills sketches anew until their levels are as hard as the sheet says
                endure LEVELS [SEED]  plays so many levels wildly and says what broke; a seed plays a hundred the same way again
                season DAYS [SEED]    lets three new players play so many days through the real screens: what they met, earned and broke
                endure-wins WINS      wins and goes home so often, and says whether tweens, objects or the heap have grown
                levels [NAME...]      checks the sketches in assets/levels, makes the level files that are missing, and names those that
                                      differ from their sketches; with NAMEs such as Lv47 it makes these anew
                art-check             holds the pictures to the house rules and to what the engine can draw, and finds unused ones
                one-color-sets        paints the one-colour sets anew from the foods
                program-icons         draws the program's icons for Windows and macOS
                level-sheet FILE [LEVELS]   saves one picture with all levels, or with these
                """);
            return 1;
    }
}
catch (RefusedException error)
{
    // Goes to the error output, so that output redirected to a file or another process stays free
    // of it.
    Console.Error.WriteLine(error.Message);
    return 1;
}

// What a level designer has to mend first is said in a line, too. No game is played on this thread, so that its faults keep their trace.
static T Try<T>(Func<T> work)
{
    // The work has to be finished when it returns: a lazy sequence would throw later, outside this
    // try. Only these two kinds are turned into a line. A missing folder throws
    // DirectoryNotFoundException, which is neither, and passes through with its trace.
    try { return work(); }
    catch (Exception error) when (error is FormatException or FileNotFoundException) { throw new RefusedException(error.Message); }
}

// Reading and choosing both run inside Try, so a malformed sheet and a malformed choice are each
// told in a line.
static List<PlannedLevel> LevelsNamed(string? numbers) => Try(() => PlannedLevel.Choose(PlannedLevel.ReadOrder(), numbers));

// All whose name holds this, or one of several such as "Home/Full,Shop".
static IReadOnlyList<Stage> StagesNamed(string name)
{
    // Case does not matter, and a stage that fits several parts is listed once. The order stays
    // that of AllStages: "Shop,Home" gives the same list as "Home,Shop".
    List<Stage> found = [.. AllStages().Where(s => name.Split(',').Any(part => s.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))];
    return found.Count > 0 ? found : throw new RefusedException($"No stage's name holds \"{name}\"");
}

// Only checks the name and hands it back unchanged. Unlike the names of stages it is not split at
// commas, so "a,b" is looked for as a whole.
static string ScreensNamed(string name) => SteadyScreens.All.Keys.Any(s => s.Contains(name, StringComparison.OrdinalIgnoreCase))
    ? name
    : throw new RefusedException($"No screen's name holds \"{name}\". There are {string.Join(", ", SteadyScreens.All.Keys)}");

// Only on demand: listing them loads much of the game, which a measure of its start must pay for itself.
static IReadOnlyList<Stage> AllStages() => Stage.Of(typeof(SpriteStages).Assembly);
