/*
 * Damages one text that the game reads and checks that a level can still be won and saved. The
 * constructor makes a private copy of the assets and a saved game to spoil, and Dispose puts the
 * shared folder back. A test takes a text with Read, changes it through JsonDamage and stores it
 * with Write, where the kind decides between saved record, sheet and remote value. WinALevel then
 * restarts the game, lets it play by itself and restarts once more to see what reached the disk.
 */
using System.Reflection;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Vantle.Data.JObject;

namespace GameTests;

/// <summary>Whatever stands in a saved record, a sheet or a remote value, the game starts, a level is won and the win is saved.</summary>
public sealed class BadInputTests : RoadPlayer
{
    private const int Level = 48;
    /// <summary>
    /// Taken before the constructor points Assets.Folder at the copy, so that Dispose can restore
    /// it.
    /// </summary>
    private readonly string _shipped = Assets.Folder;
    private readonly string _copy = Directory.CreateTempSubdirectory("assets").FullName;

    /// <summary>Set DAMAGE_ROUNDS for a long hunt.</summary>
    public static TheoryData<int> Seeds =>
        [.. Enumerable.Range(1, int.TryParse(Environment.GetEnvironmentVariable("DAMAGE_ROUNDS"), out var rounds) ? rounds : 3)];

    /// <summary>
    /// Runs anew for each case, so damage done to the copy by one case never reaches the next.
    /// </summary>
    public BadInputTests()
    {
        foreach (var file in Directory.GetFiles(_shipped, "*", SearchOption.AllDirectories))
        {
            // The relative path keeps the subfolders, without which the sheets would not be found
            // under the copy.
            var copy = Path.Combine(_copy, Path.GetRelativePath(_shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Assets.Folder = _copy;

        App.Step();
        Data.PlayerModel.SetLevel(Level);
        // Leaves a lost game in the record, as a path like levelPlayResults/0/v needs an entry to
        // point at.
        Data.RecordLevelPlayResult(isWin: false, duration: 42);
        Data.SaveNow();
        KillAndRestart(60);
        Data.SaveNow(); // the events have begun by now
    }

    public override void Dispose()
    {
        base.Dispose();
        // The folder is static, so the tests that follow would otherwise look for their assets in
        // a deleted place.
        Assets.Folder = _shipped;
        Directory.Delete(_copy, recursive: true);
    }

    [Theory]
    [InlineData("record", "Player", "skillRating", "null")]
    [InlineData("record", "Player", "boosters", "[null]")]
    [InlineData("record", "Player", "winStreak", "-2147483648")]
    [InlineData("record", "Player", "level", "2147483647")]
    [InlineData("record", "Player", "levelPlayResults/0/v", "null")]
    [InlineData("record", "Player", "", "[]")]
    [InlineData("sheet", "LevelChests", "", "[]")]
    [InlineData("sheet", "LevelChests", "0/weight", "2147483647")]
    [InlineData("record", "DailyReward", "onlineRw/countdowns", "[]")]
    [InlineData("sheet", "RemoteConfigCollection", "coin_in_out_config/value/revivePrice", "\"x\"")]
    [InlineData("sheet", "RemoteConfigCollection", "live_ops_operation/value/winStreak", "null")]
    [InlineData("sheet", "Configuration", "", "{\"keyValues\":")]
    [InlineData("sheet", "DifficultyTemplates", "", "[null]")]
    [InlineData("remote", "level_difficult_assignment_v3", "", "{\"configs\":[null]}")]
    [InlineData("remote", "level_order_config", "", "\"x\"")]
    [InlineData("remote", "battle_pass", "levels", "[{\"level\":1,\"point\":2147483647},{\"level\":2,\"point\":2147483647}]")]
    public void KnownDamageDoesNoHarm(string kind, string name, string path, string value)
    {
        // An empty path replaces the whole text, so nothing is read first. The value may then be
        // broken JSON, and the name needs no entry in RemoteFields.
        Write(kind, name, JsonDamage.Put(path.Length == 0 ? "" : Read(kind, name), path, value));
        WinALevel($"{name}/{path} = {value}");
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void RandomDamageDoesNoHarm(int seed)
    {
        var chance = new RandomSource(seed);
        // The remainder picks the kind: seeds 1, 2 and 3 give a sheet, a remote value and a
        // record, so three rounds touch each kind once. Repeated names are drawn more often, which
        // favours the player's record and the large collection.
        var (kind, names) = (seed % 3) switch
        {
            0 => ("record", JObjectDB.GetSavedCollectionKeys().Concat(["Player", "Player", "Player"]).ToArray()),
            1 => ("sheet", [.. Directory.GetFiles(Path.Combine(_copy, "sheets")).Select(Path.GetFileNameWithoutExtension).Order()!,
                .. Enumerable.Repeat(nameof(RemoteConfigCollection), 10)]),
            _ => ("remote", [.. RemoteFields.Keys]),
        };
        var name = names[chance.Range(0, names.Length)];
        var json = Read(kind, name);
        var damage = $"{kind} {name}";
        // Each round chooses its place in the text as the last one left it, so the path exists.
        // The message lists the changes in the order they were made.
        for (var i = 0; i < 3; i++)
        {
            var (path, value) = JsonDamage.Choose(json, chance);
            json = JsonDamage.Put(json, path, value);
            damage += $" /{path} = {value}";
        }
        Write(kind, name, json);
        WinALevel(damage);
    }

    /// <summary>The structured remote values by their keys, and the fields that they are read into.</summary>
    private static Dictionary<string, FieldInfo> RemoteFields { get; } = typeof(RemoteConfigCollection).GetFields()
        .Where(static field => field.FieldType.GenericTypeArguments is [{ IsPrimitive: false }])
        .Where(static field => field.FieldType.GetField("value") != null)
        .ToDictionary(static field => field.Name switch
        {
            "special_offers" or "user_segment_config" => field.Name + "_v2",
            "difficultAlgorithm" => "difficult_algorithm_config",
            "levelDifficultAssignmentV2" => "level_difficult_assignment_v3",
            "levelDifficultTemplatesV2" => "level_difficult_templates_v3",
            _ => field.Name,
        });

    private string SheetFile(string name) => Path.Combine(_copy, "sheets", name + ".json");

    /// <summary>
    /// A remote value starts from what is in force now, written as JSON, so there is a full record
    /// to damage.
    /// </summary>
    private string Read(string kind, string name) => kind switch
    {
        "record" => Preferences.GetText(name),
        "sheet" => File.ReadAllText(SheetFile(name)),
        _ => GeneralJson.Write(RemoteFields[name].FieldType.GetField("value")!.GetValue(RemoteFields[name].GetValue(Data.RemoteConfig))),
    };

    /// <summary>
    /// A remote value becomes the only entry of the RemoteValues sheet. The text is put in as it
    /// stands, without quotes.
    /// </summary>
    private void Write(string kind, string name, string json)
    {
        if (kind == "record") Preferences.Set(name, json);
        else if (kind == "sheet") File.WriteAllText(SheetFile(name), json);
        else File.WriteAllText(SheetFile("RemoteValues"), $$"""{"{{name}}":{{json}}}""");
        // A changed record must be on the disk, because WinALevel begins by killing the game.
        Preferences.Save();
    }

    /// <summary>Lines that say what was wrong are welcome; exceptions are not.</summary>
    private void WinALevel(string damage)
    {
        AllowErrors();
        var level = 0;
        var failure = Record.Exception(() =>
        {
            KillAndRestart();
            DataManager.Transitioned.IsAutoPlayActive = true;
            StartProgram();
            // Read after the restart, since the damage may have changed the level itself.
            level = Data.PlayerData.level;
            // The damage may have left no lives, and without one no level could be started.
            Data.AddLives(1, "", "");
            App.RunUntil(() => ClosePopupsAtHome() && Data.PlayerData.level > level, limit: 600, "the win");
            App.Run(8);
        });
        // An exception that the game caught and only logged counts as a failure too.
        var exception = Logged(LogLevel.Error).Find(static line => line.Contains("Exception"));
        if (failure != null || exception != null) Assert.Fail($"{damage}: {failure?.Message} {exception}");
        // Only what was saved outlives this, so the level checked next comes from the disk.
        KillAndRestart();
        Assert.True(Data.PlayerData.level > level, damage + ": the win was not saved");
    }

    /// <summary>
    /// Always true, so in the wait above only the level decides. It is there for its effect: every
    /// 120th frame at home it closes whatever covers the start popup and asks for that popup.
    /// </summary>
    private bool ClosePopupsAtHome()
    {
        if (!IsAtHome || Time.FrameNumber % 120 != 0) return true;
        if (HomeUIRoot.PanelHome!.TopPanel is not PopupStartGame) App.PressKey(Key.Escape);
        if (!MasterUIRoot.Instance.IsLoading) HomeUIRoot.PanelHome.ShowPanelStartGame();
        return true;
    }
}
