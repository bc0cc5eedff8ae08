namespace Orlexia.Shared;

/// <summary>Something that a module gives.</summary>
public interface IGameRewardData
{
    ERewardType RewardType { get; set; }
    /// <summary>Which of its type, by the game's numbers.</summary>
    int RewardID { get; set; }
    int RewardValue { get; set; }
    string GetAmount();
    string ToJsonString();

    static string ToJsonArray(IEnumerable<IGameRewardData> rewards) =>
        $"[{string.Join(',', rewards.Select(static r => r.ToJsonString()))}]";
}
