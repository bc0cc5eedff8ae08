using LiveOps.Data;
using Runtime;

namespace Stages;

/// <summary>A place in the shipped order: which level stands there, and how hard the sheet says it is.</summary>
/// <param name="Number">The player's level, from 1.</param>
public sealed record PlannedLevel(int Number, string Name, LevelDifficultTypeV1 Difficulty, bool IsOneColor)
{
    /// <summary>The JSON of the difficulty's curves and shares of covers.</summary>
    public required string Template { get; init; }
    public WinBand Band => WinBand.Of(Difficulty);

    /// <summary>Starts an app of its own to read the sheets, so none may be running.</summary>
    public static List<PlannedLevel> ReadOrder()
    {
        using var app = new HeadlessApp();
        var remote = DataManager.Instance.RemoteConfig;
        var oneColor = remote.special_level_config.value.levels ?? [];
        return [.. remote.leveling_config.Levels.Select((name, index) => Plan(index + 1, name))];

        PlannedLevel Plan(int number, string name)
        {
            var difficulty = remote.levelDifficultAssignmentV2.value.GetDifficultType(number);
            var template = remote.levelDifficultTemplatesV2.value.templates?.Find(template => template.Type == difficulty);
            return new(number, name, difficulty, oneColor.Contains(number)) { Template = GeneralJson.Write(template) };
        }
    }

    /// <summary>The level as its file has it now.</summary>
    public LevelInfo ReadBoard() => FieldJson.Read<LevelInfo>(File.ReadAllText(Path.Combine(SketchBook.Folder, Name + ".json")));
}
