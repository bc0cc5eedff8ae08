using LiveOps.Data;
using Runtime;
using Vantle;

namespace Stages;

/// <summary>A place in the shipped order: which level stands there, and how hard the sheet says it is.</summary>
/// <param name="Number">The player's level, from 1.</param>
public sealed record PlannedLevel(int Number, string Name, LevelDifficultTypeV1 Difficulty, bool IsOneColor)
{
    /// <summary>The first evening rises gently to the first medium level.</summary>
    private static readonly Dictionary<int, int> s_rise = new() { [5] = 97, [6] = 95, [7] = 92, [8] = 90, [9] = 88, [10] = 82 };
    /// <summary>Points beside the rise.</summary>
    private const int Tolerance = 2;
    /// <summary>Other levels aim at the upper part of their band: whoever never pays must be able to afford what he loses.</summary>
    private const float UpperPart = .35f;
    /// <summary>Where the win streak opens.</summary>
    private const int FirstStreakLevel = 13;
    private const int LastLesson = 60;

    /// <summary>The JSON of the difficulty's curves and shares of covers.</summary>
    public required string Template { get; init; }
    /// <summary>Golden items that the level gets at most.</summary>
    public int GoldenItems { get; private init; }
    /// <summary>The mechanic that players meet here for the first time, or null.</summary>
    public string? Lesson { get; private init; }
    public WinBand Band => WinBand.Of(Difficulty);
    /// <summary>How many games in a hundred the casual player should win; where the win streak is open, with a full one.</summary>
    public (int Least, int Most) Aim => s_rise.TryGetValue(Number, out var won)
        ? (won - Tolerance, won + Tolerance)
        : (Band.Most - (int)(UpperPart * (Band.Most - Band.Least)), Band.Most);
    /// <summary>Whether a full win streak helps at the level's start, as most players have it there.</summary>
    public bool HasStreak => Number >= FirstStreakLevel;
    /// <summary>Whether all mechanics are known.</summary>
    public bool IsLate => Number > LastLesson;
    /// <summary>The late levels that are not easy are for those who plan further than one row ahead.</summary>
    public bool ShouldRewardPlans => IsLate && Difficulty >= LevelDifficultTypeV1.Medium;

    /// <summary>Starts an app of its own to read the sheets, so none may be running.</summary>
    public static List<PlannedLevel> ReadOrder()
    {
        using var app = new HeadlessApp();
        var remote = DataManager.Instance.RemoteConfig;
        var oneColor = remote.special_level_config.value.levels ?? [];
        var collection = remote.live_ops_operation.value.collection;
        var known = new HashSet<string>();
        return [.. remote.leveling_config.Levels.Select((name, index) => Plan(index + 1, name))];

        PlannedLevel Plan(int number, string name)
        {
            var difficulty = remote.levelDifficultAssignmentV2.value.GetDifficultType(number);
            var template = remote.levelDifficultTemplatesV2.value.templates?.Find(template => template.Type == difficulty);
            return new(number, name, difficulty, oneColor.Contains(number))
            {
                Template = GeneralJson.Write(template),
                GoldenItems = number < collection.unlockLevel ? 0 : collection.GetSpawnAmount(number),
                Lesson = LevelMechanics.Of(ReadBoard(name)).Where(known.Add).LastOrDefault(),
            };
        }
    }

    /// <summary>
    /// The levels that somebody names: "3", "1-20" or "1,5,7-9"; null for all. Throws a <see cref="FormatException"/> that says what one
    /// of them lacks.
    /// </summary>
    public static List<PlannedLevel> Choose(List<PlannedLevel> order, string? levels)
    {
        return [.. (levels ?? $"1-{order.Count}").Split(',').SelectMany(Numbers).Select(Find)];

        static IEnumerable<int> Numbers(string part)
        {
            var ends = part.Split('-').Select(static end => int.TryParse(end, out var number) ? number : 0).Order().ToList();
            if (ends[0] < 1) throw new FormatException($"\"{part}\" names no level. Levels are named like 3, 1-20 or 1,5,7-9");
            return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
        }

        PlannedLevel Find(int number)
        {
            if (number > order.Count)
                throw new FormatException($"Level {number} is not in the order, which ends at {order.Count}. "
                    + "\"Adding a level\" in assets/levels/README.md says how it gets in");
            var level = order[number - 1];
            if (level.Difficulty == LevelDifficultTypeV1.None)
                throw new FormatException($"Level {number} has no difficulty in assets/sheets/LevelDifficulties.json");
            foreach (var item in level.ReadBoard().cells.SelectMany(static cell => cell.Spots))
                if (item < ItemsInLayerCell.Golden || item > LevelSketch.Letters.Length)
                    throw new FormatException($"{level.Name}.json has food {item}, but foods go from 1 to {LevelSketch.Letters.Length}");
            return level;
        }
    }

    /// <summary>The level as its file has it now.</summary>
    public LevelInfo ReadBoard() => ReadBoard(Name);

    /// <summary>
    /// How its row in the table of levels begins, up to the figures. The last cell is a sum of the level's file, so that a row tells
    /// whether its games were played on this drawing.
    /// </summary>
    public string BeginRow(string idea)
    {
        var board = ReadBoard();
        var mechanics = LevelMechanics.Of(board).Concat(IsOneColor ? ["one colour"] : []);
        var items = board.cells.Sum(static cell => cell.Spots.Count(static id => id > 0));
        // Line ends differ between systems, and the editor indents what it saves.
        var drawing = (ushort)RUtil.GetStableHashCode(string.Concat(ReadFile(Name).Where(static c => !char.IsWhiteSpace(c))));
        return $"| {Number} | {Name} | {idea} | {string.Join(", ", mechanics)} | {items} | {Difficulty} | {drawing:x4} |";
    }

    private static LevelInfo ReadBoard(string name) => FieldJson.Read<LevelInfo>(ReadFile(name));
    private static string ReadFile(string name) => File.ReadAllText(Path.Combine(SketchBook.Folder, name + ".json"));
}
