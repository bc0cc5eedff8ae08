using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The player's switches, and what services have told of the player.</summary>
public sealed class MiscModel : JObjectModel<MiscData>
{
    /// <summary>
    /// Two letters: where the player is, or was when the look-up answered last. Empty before its first answer ever.
    /// </summary>
    public string Country => WebRequestHelper.ipInfo.country is { Length: > 0 } found ? found : data.country;

    public override void OnUpdate(float deltaTime) => DataManager.Instance.Change(ref data.country, Country);

    public void EnableMusic(bool pValue) => Switch(ref data.musicOn, pValue);
    public void EnableSFX(bool pValue) => Switch(ref data.sfxOn, pValue);
    public void EnableVibration(bool pValue) => Switch(ref data.vibrationOn, pValue);

    /// <summary>True as long as no value above 0 was known.</summary>
    public bool SetInterValue(float interValue) => Learn(ref data.firstInterValue, interValue);
    public bool SetRewardValue(float rewardValue) => Learn(ref data.firstRewardValue, rewardValue);

    public void SetAdjustCampaign(string campaign) => DataManager.Instance.Change(ref data.adjustCampaign, campaign);
    public void SettleStartingCoins() => DataManager.Instance.Change(ref data.startingCoinsSettled, true);
    public void SetAdjustId(string id) => DataManager.Instance.Change(ref data.adjustAdId, id);

    private static void Switch(ref bool setting, bool value)
    {
        if (DataManager.Instance.Change(ref setting, value)) DispatchEvent(new SettingChangedEvent());
    }

    private static bool Learn(ref float fact, float value)
    {
        if (fact > 0) return false;
        DataManager.Instance.Change(ref fact, value);
        return true;
    }
}

/// <summary>What is saved of the player's switches, and of facts that come from outside.</summary>
public sealed class MiscData : JObjectData
{
    public bool musicOn = true, sfxOn = true, vibrationOn = true;
    /// <summary>The reward for a visit to the social page was given.</summary>
    public bool joinedSocial;
    /// <summary>The advertisement that brought the player, and the id under which it was counted.</summary>
    public string adjustCampaign = "", adjustAdId = "";
    /// <summary>The segment's starting coins were given, or were not due.</summary>
    public bool startingCoinsSettled;
    /// <summary>What the first advertisements have earned; 0 is not known yet.</summary>
    public float firstInterValue, firstRewardValue;
    /// <summary>The last one that was known. Ask <see cref="MiscModel.Country"/>.</summary>
    public string country = "";
}
