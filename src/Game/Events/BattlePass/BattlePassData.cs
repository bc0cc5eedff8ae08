using Newtonsoft.Json;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the battle pass. A new season wipes the progress.</summary>
public sealed class BattlePassData : JObjectData
{
    /// <summary>The number of the season.</summary>
    public int id = 1;
    public int currentLevel = 1;
    public int totalXP;
    public bool premiumUnlocked;
    public List<int> claimedFreeLevels = [];
    public List<int> claimedPremiumLevels = [];
    public EventClockData timer = new();
    /// <summary>Coins, earned beyond the last level.</summary>
    public int bonusBankValue;
    public bool bonusClaimed;
    /// <summary>The player has been told of this season's end.</summary>
    public bool showEndPopup;
    /// <summary>The start of the local day on which the panel last opened unasked.</summary>
    public int lastTimeAutoShowed;
    /// <summary>A payment arrived after the season's end, and so also buys the next season.</summary>
    public bool premiumCarried;
    /// <summary>The bonus levels of that payment.</summary>
    public int carriedBonusLevel;

    [JsonIgnore] public bool HasClaims => claimedFreeLevels.Count > 0 || claimedPremiumLevels.Count > 0;
    [JsonIgnore] public bool Active => HasClaims || totalXP > 0 || premiumUnlocked;
}
