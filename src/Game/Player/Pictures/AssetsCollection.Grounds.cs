using Vantle.Service;

namespace LiveOps.Config;

public sealed partial class AssetsCollection
{
    private const string SeasonKey = "enable_world_cup_bg";

    /// <summary>What the game loads in front of: the usual picture, and after it that of the football season.</summary>
    public readonly List<Sprite> bgSprites = Pictures("bg-", "splash", "splash-cup");

    public Sprite GetLoadingBg() => bgSprites.ElementAtOrDefault(Preferences.GetInt(SeasonKey) == 1 ? 1 : 0) ?? bgSprites[0];

    /// <summary>The first screen shows before remote values come: it goes by what they said the last time.</summary>
    public void CacheWorldCupBgConfig()
    {
        if (RFirebaseRemote.Fetched) Preferences.Set(SeasonKey, DataConfigCollection.Instance.remote.enable_world_cup_bg.value ? 1 : 0);
    }
}
