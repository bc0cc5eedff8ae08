namespace Orlexia.Shared;

/// <summary>A reward of a module: a type, an id and an amount.</summary>
public interface IGameRewardData
{
    ERewardType RewardType { get; set; }
    /// <summary>The item within its type, by the host's ids.</summary>
    int RewardID { get; set; }
    int RewardValue { get; set; }
    string GetAmount();
    string ToJsonString();

    static string ToJsonArray(IEnumerable<IGameRewardData> rewards) =>
        $"[{string.Join(',', rewards.Select(static r => r.ToJsonString()))}]";
}
