using Dorvance.Extensions;
using Vantle.Service;

namespace Runtime.Config;

/// <summary>Every level by name: the files in <c>assets/levels</c>, each read when it is first asked for.</summary>
public sealed class LevelDatabase
{
    private static readonly PerRun<LevelDatabase?> s_instance = new();
    private readonly Dictionary<string, SOLevel?> _levelsDictionary = [];
    private List<SOLevel>? _backupLevels;

    public static LevelDatabase Instance => s_instance.Value ??= new();

    /// <summary>The level of this name, or one of the backup levels when there is none.</summary>
    public SOLevel? GetLevelByName(string name)
    {
        if (Find(name) is { } level) return level;
        RFirebaseCrashlytics.Log("Requesting non-existent level name : " + name);
        return GetFallbackLevel();
    }

    public SOLevel? GetFallbackLevel()
    {
        _backupLevels ??= [.. ReadBackups()];
        return _backupLevels.GetRandomFromList();
    }

    public List<SOLevel?> GetLevelList(IEnumerable<string> names) => [.. names.Select(GetLevelByName)];

    private IEnumerable<SOLevel> ReadBackups()
    {
        for (var i = 1; Find("Backup" + i) is { } level; i++) yield return level;
    }

    private SOLevel? Find(string name)
    {
        if (_levelsDictionary.TryGetValue(name, out var known)) return known;
        return _levelsDictionary[name] = Read(name);
    }

    private static SOLevel? Read(string name) => LevelFile.Read("levels", name) is { } json ? Parse(name, json) : null;

    /// <summary>Null, after one line in the log, for a text that cannot be read or played.</summary>
    public static SOLevel? Parse(string name, string json)
    {
        string? fault;
        try
        {
            var asset = SOLevel.FromJson(name, json);
            fault = LevelCheck.FindFault(asset.level);
            if (fault == null) return asset;
        }
        catch (FormatException error) { fault = error.Message; }
        Log.Error($"Level {name} cannot be played, and a backup level takes its place. {fault}");
        return null;
    }
}
