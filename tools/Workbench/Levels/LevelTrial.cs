using Engine;
using LiveOps.Data;
using Stages;

namespace Workbench;

/// <summary>So many games of one level by one kind of player. The same trial has the same result.</summary>
internal sealed record LevelTrial(int Level, PlayerKind Player, int Games)
{
    /// <summary>The games behind each figure of the table.</summary>
    public const int FullGames = 100;
    private const int FullStreak = 3;
    private const int UnseenGames = 500;

    /// <summary>Games that the tuner never plays: whoever is judged by those that chose a filling looks better than it is.</summary>
    public bool IsUnseen { get; init; }
    /// <summary>The JSON of a board that is played in place of the level's file; null for the file.</summary>
    public string? Board { get; init; }
    /// <summary>The mechanic that enters with this level, if any.</summary>
    public string? Lesson { get; init; }
    /// <summary>The template that the level is played by, as text: a remembered result holds only while it is the same.</summary>
    public string? Template { get; init; }

    public static LevelTrial Of(PlannedLevel level, LevelInfo board, PlayerKind player, int games = FullGames) =>
        new(level.Number, player, games) { Board = FieldJson.Write(board), Template = level.Template, Lesson = level.Lesson };

    /// <summary>Plays in this process, which can hold one game at a time.</summary>
    public TrialResult Play() => TrialResult.Of(Lesson, Enumerable.Range(1, Games).Select(PlayOnce));

    private LevelResult PlayOnce(int game)
    {
        var seed = Level * 1000 + game + (IsUnseen ? UnseenGames : 0);
        using var app = new HeadlessApp(seed: seed);
        var data = DataManager.Instance;
        data.RemoteConfig.live_ops_operation.value.collection.enabled = true;
        if (Player is PlayerKind.Winner or PlayerKind.Streak) data.PlayerData.winStreak = FullStreak;
        if (Board != null) data.RemoteConfig.leveling_config.GetLevel(Level - 1)!.level = FieldJson.Read<LevelInfo>(Board);

        var player = new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame, IsAudited = false };
        player.Open(Level);
        return player.Play(Player switch
        {
            PlayerKind.Planning => new PlanningPlayer(seed),
            PlayerKind.Winner or PlayerKind.Attentive => new AttentivePlayer(seed),
            PlayerKind.Careless => new CarelessPlayer(),
            _ => new CasualPlayer(seed),
        });
    }
}
