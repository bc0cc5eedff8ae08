namespace Orlexia.MagicCauldron;

/// <summary>Lets a host's quests count solved recipes.</summary>
public interface IMagicCauldronQuests
{
    /// <summary>The callback receives 1 for every stage that is paid.</summary>
    void RegisterOnCompleteRecipes(Action<int> callback);
    void UnregisterOnCompleteRecipes(Action<int> callback);
}
