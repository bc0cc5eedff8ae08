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

    private static readonly (string Key, Action<SaveDataCollection> Create)[] s_records =
    [
        Record("Player", static all => all.player),
        Record("DailyReward", static all => all.reward),
        Record("Settings", static all => all.misc),
        Record("Quests", static all => all.quest),
        Record("Competition", static all => all.competition),
        Record("Store", static all => all.store),
        Record("BattlePass", static all => all.battlePass),
        Record("Blitz", static all => all.blitz),
        Record("EndlessSale", static all => all.endlessSale),
        Record("DeliveryChamp", static all => all.deliveryChamp),
        Record("PastRounds", static all => all.pastRounds),
    ];

    /// <summary>The keys of all records, which a backup may name before they are loaded.</summary>
    internal static readonly string[] Keys = ["SessionData", .. s_records.Select(static record => record.Key)];

    public static SaveDataCollection Instance => DataManager.Instance.DataCollection;

    public override void Load()
    {
        base.Load();
        foreach (var record in s_records) record.Create(this);
    }

    private static (string, Action<SaveDataCollection>) Record<T>(string key, Func<SaveDataCollection, JObjectModel<T>> model)
        where T : JObjectData, new() =>
        (key, all => all.CreateModel(model(all), key));

    public bool IsFeatureActivated(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.IsActivated == true;

    /// <summary>True if the feature is announced to the player. Some features stay teased after they have opened.</summary>
    public bool IsFeatureTeased(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.IsTeased == true;

    public int GetUnlockLevel(LiveOpsFeature feature) => HomeFeatures.Find(feature)?.UnlockLevel ?? 0;
}
