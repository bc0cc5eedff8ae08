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
    public readonly PastRoundsModel pastRounds = new();

    /// <summary>The keys of all records, which a backup may name before they are loaded.</summary>
    internal static readonly string[] Keys =
    [
        "SessionData", "Player", "DailyReward", "Settings", "Quests", "Competition", "Store", "BattlePass", "Blitz", "EndlessSale",
        "DeliveryChamp", "PastRounds",
    ];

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
        CreateModel(pastRounds, "PastRounds");
    }

    public bool IsFeatureActivated(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.IsActivated == true;

    /// <summary>True if the feature is announced to the player. Some features stay teased after they have opened.</summary>
    public bool IsFeatureTeased(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.IsTeased == true;

    public int GetUnlockLevel(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.UnlockLevel ?? 0;
}
