/*
 * Contracts through which other models reach the player: one to hand out rewards, one to show the
 * player to others, one to read and advance progress. Code that takes only the interface it needs
 * does not depend on the rest of the player.
 */
namespace LiveOps.Data;

/// <summary>The player's currencies and boosters, for models that give rewards.</summary>
public interface IPlayerModelInventory
{
    bool NoAds { get; set; }
    /// <summary>
    /// The group comes before the placement here, but after it in AddBooster and AddPowerUp. Both
    /// are strings, so a swapped pair still compiles.
    /// </summary>
    void AddCurrency(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement);
    void AddBooster(IDs.Booster pBooster, int pValue, string pPlacement, string pGroupPlacement);
    void AddPowerUp(IDs.PowerUp pPowerUp, int pValue, string pPlacement, string pGroupPlacement);
    void AddInfDuration(IDs.InfDuration type, int duration, string pPlacement);
    void AddLiveModifier(string id, int value, string placement, int duration);
    void RemoveLiveModifier(string id);
    void UnlockAvatar(int id, int duration);
    void UnlockAvatarFrame(int id, int duration);
    void ExpireAvatar(int id);
    void ExpireAvatarFrame(int id);
    void SetUpHasBoughtRemoveAds();
}

/// <summary>How the player looks to others.</summary>
public interface IPlayerModelProfile
{
    string UserId { get; }
    string UserName { get; }
    int Avatar { get; }
    int AvatarFrame { get; }
}

/// <summary>How far the player has come.</summary>
public interface IPlayerModelProgress
{
    int Level { get; }
    int CurrentStars { get; set; }
    IDs.UserSegment UserSegmentation { get; }
    /// <summary>
    /// Has a body, so an implementer may leave it out and it then follows UserSegmentation.
    /// </summary>
    IDs.UserSegment UserSegmentGroupIndex => UserSegmentation;
    int LastIAPTimestamp { get; set; }
    double TotalIAPRevenue { get; }
    int GetLiveOpsAttemptNumber(LiveOpsFeature feature);
    void AddLiveOpsAttemptNumber(LiveOpsFeature feature);
    int GetAvrLevelFinishTime();
    void SetUserSegmentation(IDs.UserSegment value, bool start);
    void SetLevel(int value);
}
