/*
 * Keeps a reward's type, id and amount in saved fields and writes them out as text or JSON.
 */
using System.Globalization;

namespace Orlexia.Shared;

/// <summary>A reward as a module's configuration holds it.</summary>
public sealed class GameRewardData : IGameRewardData
{
    [Saved] private ERewardType _rewardType;
    [Saved] private int _rewardID;
    [Saved] private int _rewardValue;

    /// <summary>
    /// Leaves the type at 0, which is Currency and not None.
    /// </summary>
    public GameRewardData() { }

    public GameRewardData(ERewardType type, int id, int value)
    {
        _rewardType = type;
        _rewardID = id;
        _rewardValue = value;
    }

    public ERewardType RewardType { get => _rewardType; set => _rewardType = value; }
    public int RewardID { get => _rewardID; set => _rewardID = value; }
    public int RewardValue { get => _rewardValue; set => _rewardValue = value; }

    /// <summary>
    /// Callers holding the interface land here: an undefined number such as 42 is logged and stored
    /// as None, while the public setter and the constructor keep it.
    /// </summary>
    ERewardType IGameRewardData.RewardType
    {
        get => _rewardType;
        set
        {
            if (!Enum.IsDefined(value)) Log.Error($"Reward type {(int)value} is not defined");
            _rewardType = Enum.IsDefined(value) ? value : ERewardType.None;
        }
    }

    public string GetAmount() => _rewardValue.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The type is written as its number, Booster as 1, so reordering the enum changes the JSON.
    /// </summary>
    public string ToJsonString() =>
        GeneralJson.Write(new { rewardType = (int)_rewardType, rewardID = _rewardID, rewardValue = _rewardValue });
}
