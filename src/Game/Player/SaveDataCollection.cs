using Runtime;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>All saved models of the game. Their keys are part of every player's saved game: they never change.</summary>
public sealed class SaveDataCollection : JObjectModelCollection
{
    public readonly PlayerModel player = new();
    public readonly RewardModel reward = new();
    public readonly MiscModel misc = new();
    public readonly QuestsModel quest = new();
    public readonly CompetitionModel competition = new();
    public readonly StoreModel store = new();
    public readonly BattlePassModel battlePass = new();
    public readonly BlitzModel blitz = new();
    public readonly EndlessSaleModel endlessSale = new();
    public readonly DeliveryChampModel deliveryChamp = new();

    public static SaveDataCollection Instance => DataManager.Instance.DataCollection;

    public override void Load()
    {
        base.Load();
        CreateModel(player, "Player");
        CreateModel(reward, "DailyReward");
        CreateModel(misc, "Settings");
        CreateModel(quest, "Quests");
        CreateModel(competition, "Competition");
        CreateModel(store, "Store");
        CreateModel(battlePass, "BattlePass");
        CreateModel(blitz, "Blitz");
        CreateModel(endlessSale, "EndlessSale");
        CreateModel(deliveryChamp, "DeliveryChamp");
    }

    public bool IsFeatureActivated(LiveOpsFeature feature) => feature switch
    {
        LiveOpsFeature.Collection => quest.IsCollectionUnlocked,
        LiveOpsFeature.WinStreak => quest.IsWinStreakUnlocked,
        LiveOpsFeature.Race => competition.IsRaceActivated,
        LiveOpsFeature.LavaQuest => competition.IsWinStreakRaceActivated,
        LiveOpsFeature.BattlePass => battlePass.IsEventActivated,
        LiveOpsFeature.Blitz => blitz.IsActivated,
        LiveOpsFeature.EndlessSale => endlessSale.IsActivated,
        LiveOpsFeature.DeliveryChamp => deliveryChamp.IsActivated,
        _ => Operation(feature) is { enabled: true } operation && player.Level >= operation.unlockLevel,
    };

    /// <summary>True if the feature is announced to the player. Some features stay teased after they have opened.</summary>
    public bool IsFeatureTeased(LiveOpsFeature feature) => feature switch
    {
        LiveOpsFeature.Collection => player.Level >= quest.CollectionTeaseLevel,
        LiveOpsFeature.WinStreak => player.Level >= quest.WinStreakTeaseLevel,
        LiveOpsFeature.Race => player.Level >= competition.RaceTeaseLevel,
        LiveOpsFeature.LavaQuest => player.Level >= competition.WinStreakRaceTeaseLevel,
        LiveOpsFeature.BattlePass => player.Level >= battlePass.TeaseLevel && battlePass.EndCountdown > 0,
        LiveOpsFeature.Blitz => player.Level >= blitz.TeaseLevel && player.Level < blitz.UnlockLevel,
        LiveOpsFeature.EndlessSale => endlessSale.IsTeased,
        LiveOpsFeature.DeliveryChamp => player.Level >= deliveryChamp.TeaseLevel && player.Level < deliveryChamp.UnlockLevel,
        _ => Operation(feature) is { enabled: true } operation && player.Level >= operation.teaseLevel
            && player.Level < operation.unlockLevel,
    };

    public int GetUnlockLevel(LiveOpsFeature feature) => feature switch
    {
        LiveOpsFeature.Collection => quest.CollectionUnlockLevel,
        LiveOpsFeature.WinStreak => quest.WinStreakUnlockLevel,
        LiveOpsFeature.Race => competition.RaceUnlockLevel,
        LiveOpsFeature.LavaQuest => competition.WinStreakRaceUnlockLevel,
        LiveOpsFeature.BattlePass => battlePass.UnlockLevel,
        LiveOpsFeature.Blitz => blitz.UnlockLevel,
        LiveOpsFeature.DeliveryChamp => deliveryChamp.UnlockLevel,
        _ => Operation(feature)?.unlockLevel ?? 0,
    };

    /// <summary>The switch of a feature that needs nothing else; null for those that do not exist.</summary>
    private static LiveOpsOperationConfig? Operation(LiveOpsFeature feature)
    {
        var operations = DataManager.Instance.RemoteConfig.live_ops_operation.value;
        return feature switch
        {
            LiveOpsFeature.DailyRewards => operations.dailyRewards,
            LiveOpsFeature.OnlineRewards => operations.onlineRewards,
            LiveOpsFeature.StarChest => operations.starChests,
            LiveOpsFeature.LevelChest => operations.levelChests,
            LiveOpsFeature.MagicCauldron => operations.magicCauldron,
            LiveOpsFeature.EndlessSale => operations.endlessSale,
            _ => null,
        };
    }
}
