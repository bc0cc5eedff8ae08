using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the player's switches, and of facts that come once.</summary>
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
}
