namespace Orlexia.Shared;

/// <summary>
/// The player's way through the levels. Like all interfaces here the game registers it among the services; modules never name the game.
/// </summary>
public interface ILevelPersistentDataService
{
    int CurrentLevel { get; }
    LevelDifficultType GetLevelDifficultType(int level);
    /// <summary>The callback hears the level that was won.</summary>
    void RegisterOnLevelWin(Action<int> callback);
    void UnRegisterOnLevelWin(Action<int> callback);
}
