namespace Orlexia.Shared;

/// <summary>The player's level, the difficulty of each level, and a callback for won levels.</summary>
public interface ILevelPersistentDataService
{
    int CurrentLevel { get; }
    LevelDifficultType GetLevelDifficultType(int level);
    /// <summary>The callback receives the number of the level that was won.</summary>
    void RegisterOnLevelWin(Action<int> callback);
    void UnRegisterOnLevelWin(Action<int> callback);
}
