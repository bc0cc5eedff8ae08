using Engine;
using LiveOps.Data;
using Stages;

namespace Workbench;

/// <summary>How one kind of player fared in many games of a level.</summary>
/// <param name="Won">Games in a hundred.</param>
/// <param name="Taps">Of all games, on average.</param>
/// <param name="Seconds">Length of a won game.</param>
/// <param name="Tray">The most items that waited in the tray, on average.</param>
internal sealed record LevelTrial(int Level, string Player, string File, string Difficulty, int Items,
    float Won, float Taps, float Seconds, float Tray, string Losses)
{
    public const string Attentive = "attentive", Careless = "careless";
    private static readonly Dictionary<string, PlayerHabit> s_players = new()
    {
        [Attentive] = new AttentivePlayer(),
        [Careless] = new CarelessPlayer(),
    };

    /// <summary>
    /// Both kinds of players on every level. A process can play one game at a time, so several play at once, and leave processors
    /// to others.
    /// </summary>
    public static List<LevelTrial> Run(IEnumerable<int> levels, int runs) =>
    [
        .. levels.SelectMany(static level => s_players.Keys.Select(player => (level, player)))
            .AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 2))
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(t => GeneralJson.Read<LevelTrial>(OwnProcess.Run("trial", $"{t.level}", t.player, $"{runs}"))!),
    ];

    /// <summary>Plays in this process.</summary>
    public static LevelTrial Run(int level, string player, int runs)
    {
        Log.ConsoleLevel = LogLevel.Error;
        var games = new List<LevelResult>();
        var file = "";
        var difficulty = "";
        var items = 0;
        for (var seed = 1; seed <= runs; seed++)
        {
            using var app = new HeadlessApp(seed: seed);
            var game = new LevelPlayer(app);
            game.Open(level);
            file = DataManager.Instance.RemoteConfig.leveling_config.Levels[DataManager.Instance.DataCurrentLevel - 1];
            difficulty = LevelPlayer.Director.GameDifficultyManager.CurrentDifficultyName;
            items = LevelPlayer.Director.GameDifficultyManager.TotalScrew;
            games.Add(game.Play(s_players[player]));
        }
        var won = games.FindAll(static g => g.Won);
        return new(level, player, file, difficulty, items, 100f * won.Count / runs, games.Average(static g => (float)g.Taps),
            won.Select(static g => g.Seconds).DefaultIfEmpty().Average(),
            games.Average(static g => (float)g.FullestTray), string.Join(", ", games.Except(won).Take(3).Select(static g => g.Reason)));
    }
}
