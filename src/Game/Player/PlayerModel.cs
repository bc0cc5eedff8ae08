/*
 * Works on the saved PlayerData and leaves saving and reports to DataManager. For coins, lives,
 * boosters and power-ups, the Add methods report the amount and pass a new total to the Set
 * methods, which write it, ask for a save and raise an event. OnPostLoad and OnPause settle the
 * seconds spent away in one go, while OnUpdate counts single seconds. Both ways share
 * liveRegenTime, the countdown to the next life, which SetCurrency starts below the maximum and
 * stops when lives are full.
 */
using Runtime.Manager;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>
/// The only place where the player's coins, lives, boosters, looks and level change. Every change raises an event and is saved; those by
/// <see cref="AddCurrency"/>, <see cref="AddBooster"/> and <see cref="AddPowerUp"/> are also reported.
/// </summary>
public sealed class PlayerModel : JObjectModel<PlayerData>, IPlayerModelInventory, IPlayerModelProfile, IPlayerModelProgress
{
    /// <summary>Everybody has these frames.</summary>
    private const int FreeFrames = 4;

    /// <summary>
    /// Seconds that OnUpdate has not counted yet; what is left after a tick carries over to the
    /// next frame.
    /// </summary>
    private float m_elapsedTime;

    private static DataManager Manager => DataManager.Instance;

    public string UserId => data.userId;
    public string UserName => data.userName;
    public int Avatar => data.avatar;
    public int AvatarFrame => data.avatarFrame;

    public int Level => data.level;
    public IDs.UserSegment UserSegmentation => data.UserSegmentation;
    public bool IsUserSegmented => data.IsUserSegmented;
    public double TotalIAPRevenue => data.totalIAPRevenue;
    public int GetAvrLevelFinishTime() => data.GetAvrLevelFinishTime();

    public int CurrentStars { get => data.currentStars; set => Manager.Change(ref data.currentStars, value); }
    public int LastIAPTimestamp { get => data.lastIAPTimestamp; set => Manager.Change(ref data.lastIAPTimestamp, value); }
    public bool NoAds { get => data.noAds; set => Manager.Change(ref data.noAds, value); }
    public void SetUpHasBoughtRemoveAds() => NoAds = true;

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        if (offlineSeconds > 0) ProcessOfflineRegen(offlineSeconds);
        // Adds just the missing ids, so [1, 7] gains 0, 2 and 3. Except reads the whole list
        // before it yields the first id, which is why the list can be extended from itself.
        data.unlockedAvatarFrames.AddRange(Enumerable.Range(0, FreeFrames).Except(data.unlockedAvatarFrames));
        if (!data.ValidateTimedAvatars()) return;
        DispatchEvent(new AvatarChangedEvent(data.avatar));
        DispatchEvent(new AvatarFrameChangedEvent(data.avatarFrame));
    }

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        if (offlineSeconds > 0) ProcessOfflineRegen(offlineSeconds);
    }

    public void SetLevel(int value)
    {
        // The same level above 0 is ignored, but 0 or less is written, saved and announced even
        // when nothing changes.
        if (value > 0 && value == data.level) return;
        data.level = value;
        Manager.SaveThisFrame();
        DispatchEvent(new LevelChangedEvent(value));
    }

    /// <param name="start">The segment was found at the start of the program: it is announced even when it is the old one.</param>
    public void SetUserSegmentation(IDs.UserSegment value, bool start)
    {
        if (value == data.currentUserSegmentGroupIndex && !start) return;
        // Also runs when start repeats the same segment, so the count returns to 0 then too.
        if (value == IDs.UserSegment.us_BldPurchaser) data.noIAPLevels = 0;
        data.currentUserSegmentGroupIndex = value;
        data.segmented = true;
        Manager.Save(now: false);
        DispatchEvent(new UserSegmentChangedEvent(start));
    }

    public int GetLiveOpsAttemptNumber(LiveOpsFeature feature) => data.GetLiveOpsAttemptNumber(feature);

    public void AddLiveOpsAttemptNumber(LiveOpsFeature feature)
    {
        data.AddLiveOpsAttemptNumber(feature);
        Manager.Save(now: false);
    }

    /// <summary>
    /// Kinds other than lives and coins read as 0, and SetCurrency stores nothing for them although
    /// it still raises its event.
    /// </summary>
    public int GetCurrency(IDs.Currency currency) => currency switch
    {
        IDs.Currency.c_Live => data.live,
        IDs.Currency.c_Coin => data.coins,
        _ => 0,
    };

    public void AddCurrency(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement)
    {
        if (pValue == 0) return;
        // Reports the amount asked for, before any limit: 3 lives given at 4 of 5 are reported as
        // 3.
        Manager.TrackCurrencyChange(currency, pValue, pGroupPlacement, pPlacement);
        // Adds as long and then saturates. In int, 2,000,000,000 + 500,000,000 would wrap below 0
        // and SetCurrency would wipe the balance; here it stops at 2,147,483,647.
        SetCurrency(currency, int.CreateSaturating((long)GetCurrency(currency) + pValue), pPlacement);
    }

    /// <summary>Balances never fall below 0, and lives never rise above their maximum.</summary>
    public void SetCurrency(IDs.Currency currency, int pValue, string pPlacement)
    {
        var before = GetCurrency(currency);
        if (currency == IDs.Currency.c_Coin) data.coins = Math.Max(0, pValue);
        if (currency == IDs.Currency.c_Live)
        {
            data.live = Math.Clamp(pValue, 0, data.MaxLive);
            if (data.live >= data.MaxLive) data.liveRegenTime = 0;
            else if (data.liveRegenTime < 1) data.liveRegenTime = LiveCooldown;
        }
        Manager.SaveThisFrame();
        DispatchEvent(new CurrencyChangedEvent(currency, before, GetCurrency(currency), pPlacement));
    }

    /// <summary>The first of each kind is a gift.</summary>
    public int GetBooster(IDs.Booster pBooster) => data.boosters.Entry(pBooster, 1).v;

    public void AddBooster(IDs.Booster pBooster, int pValue, string pPlacement, string pGroupPlacement)
    {
        Manager.TrackBoosterChange(pBooster, pValue, pPlacement, pGroupPlacement);
        // Starts from 0 where GetBooster starts from 1, so the gift is not added here. Taking 5
        // from 2 leaves 0.
        SetBooster(pBooster, Math.Max(0, data.boosters.Entry(pBooster, 0).v + pValue), pPlacement);
    }

    /// <summary>
    /// Stores the number as it comes; the floor of 0 is in AddBooster, so direct callers must keep
    /// to it themselves.
    /// </summary>
    public void SetBooster(IDs.Booster pBooster, int pValue, string pPlacement)
    {
        var before = Put(data.boosters, pBooster, pValue);
        DispatchEvent(new BoosterChangedEvent(pBooster, before, pValue, pPlacement));
    }

    /// <summary>The first few of each kind are a gift, also for those who have bought or won some before.</summary>
    public int GetPowerUp(IDs.PowerUp pPowerUp) =>
        data.powerUps.Entry(pPowerUp, Math.Max(1, Manager.RemoteConfig.balancing_config.value.unlockPowerUpFreeAmount)).v;

    public void AddPowerUp(IDs.PowerUp pPowerUp, int pValue, string pPlacement, string pGroupPlacement)
    {
        Manager.TrackPowerUpChange(pPowerUp, pValue, pPlacement, pGroupPlacement);
        // Reads through GetPowerUp so that the gift counts: with a free amount of 3 and no entry
        // yet, adding 2 stores 5.
        SetPowerUp(pPowerUp, Math.Max(0, GetPowerUp(pPowerUp) + pValue), pPlacement);
    }

    public void SetPowerUp(IDs.PowerUp pPowerUp, int pValue, string pPlacement)
    {
        var before = Put(data.powerUps, pPowerUp, pValue);
        DispatchEvent(new PowerUpChangedEvent(pPowerUp, before, pValue, pPlacement));
    }

    /// <summary>Seconds of unlimited use that are left.</summary>
    public int GetInfDuration(IDs.InfDuration type) => data.infDurations.Entry(type)?.v ?? 0;

    /// <inheritdoc cref="GetInfDuration(IDs.InfDuration)"/>
    public int GetInfDuration(IDs.PowerUp type) => !Enum.IsDefined(type) ? 0 : GetInfDuration(type switch
    {
        IDs.PowerUp.p_Hammer => IDs.InfDuration.inf_Hammer,
        IDs.PowerUp.p_Wand => IDs.InfDuration.inf_Wand,
    });

    /// <summary>
    /// Lengthens what is left instead of replacing it: 100 seconds left and 1800 more make 1900.
    /// </summary>
    public void AddInfDuration(IDs.InfDuration type, int duration, string pPlacement) =>
        SetInfDuration(type, GetInfDuration(type) + duration, pPlacement);

    public void SetInfDuration(IDs.InfDuration type, int duration, string pPlacement)
    {
        Put(data.infDurations, type, duration);
        if (type == IDs.InfDuration.inf_Live) RaiseLivesChanged(pPlacement);
    }

    /// <summary>
    /// Overwrites one count, asks for a save and returns the old count for the caller's event.
    /// Entry has to hand back the object held in the list, or the write would be lost.
    /// </summary>
    private static int Put<TKey>(List<SerializableKeyValue<TKey, int>> counts, TKey key, int value)
    {
        var entry = counts.Entry(key, 0);
        var before = entry.v;
        entry.v = value;
        Manager.SaveThisFrame();
        return before;
    }

    /// <summary>Raises the lives event without a change of the number, for example when unlimited lives begin.</summary>
    private void RaiseLivesChanged(string placement) =>
        DispatchEvent(new CurrencyChangedEvent(IDs.Currency.c_Live, data.live, data.live, placement));

    // Lives grow back one by one and unlimited use runs down, second by second, also while the game is closed.

    /// <summary>Seconds in which a life grows back.</summary>
    private static int LiveCooldown => Manager.RemoteConfig.balancing_config.value.liveCooldownTime;

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        // At most one second is counted per frame, so a frame of 2.5 seconds leaves 1.5 for the
        // following ones.
        if (m_elapsedTime <= 1) return;
        m_elapsedTime--; // a long frame is caught up in the next ones
        // The countdown moves only while it is above 0, and a life comes at the step from 1 to 0.
        if (data.liveRegenTime > 0 && --data.liveRegenTime == 0) GrowBack(1, Constant.PLACEMENT_REGEN);
        // Comes after the growth, so the wait for the next life begins in the same tick. It also
        // starts a countdown when lives are below the maximum and none is running.
        if (data.liveRegenTime < 1 && data.live < data.MaxLive) data.liveRegenTime = LiveCooldown;
        RunDown(1);
    }

    private void ProcessOfflineRegen(int offlineSeconds)
    {
        if (data.live < data.MaxLive) GrowLives(offlineSeconds);
        else data.liveRegenTime = 0;
        RunDown(offlineSeconds);
        DynamicDifficultyManager.ApplyPlayerRatingDeviationDecay(offlineSeconds);
    }

    private void GrowLives(int seconds)
    {
        // A cooldown of 0 would make the division below throw; without a positive one no lives
        // grow while away.
        if (LiveCooldown < 1) return;
        data.liveRegenTime -= seconds;
        if (data.liveRegenTime > 0) return;
        // With a cooldown of 1800, 600 left and 5000 seconds away, the countdown reaches -4400.
        // That gives 2 more lives and a rest of 800, so 3 lives grow and the next is due in 1000.
        var (more, rest) = Math.DivRem(-data.liveRegenTime, LiveCooldown);
        // Set before GrowBack, so that stopping the countdown at full lives, as SetCurrency does,
        // is not overwritten.
        data.liveRegenTime = LiveCooldown - rest;
        GrowBack(1 + more, Constant.PLACEMENT_ADS); // no video was watched, but reports know these lives so
    }

    private void GrowBack(int lives, string placement)
    {
        var before = data.live;
        Manager.AddLives(lives, Constant.PLACEMENT_GROUP_HOME, placement);
        // Announces the real gain, not the number asked for: 3 lives grown at 4 of 5 count as 1,
        // and none at full lives raises no event.
        if (data.live > before) DispatchEvent(new LivesGrewBackEvent(data.live - before));
    }

    /// <summary>
    /// Takes the seconds off every running duration, down to 0 at the lowest. It asks for no save
    /// itself.
    /// </summary>
    private void RunDown(int seconds)
    {
        foreach (var duration in data.infDurations)
        {
            // Skips what has already run out, so the end of unlimited lives is announced once and
            // not every second.
            if (duration.v == 0) continue;
            duration.v = Math.Max(0, duration.v - seconds);
            if (duration.v == 0 && duration.k == IDs.InfDuration.inf_Live) RaiseLivesChanged("");
        }
    }

    /// <summary>Raises the most lives that the player can have, and gives that many. Each giver has one raise.</summary>
    public void AddLiveModifier(string id, int value, string placement, int duration)
    {
        if (value == 0) return;
        // A giver's old raise goes first, so calling again with the same id replaces it instead of
        // stacking. A value of 0 returns earlier and leaves the old raise in place.
        data.liveModifiers.RemoveAll(m => m.id == id);
        data.liveModifiers.Add(new()
        {
            id = id,
            value = value,
            endTime = duration < 1 ? TimedItem.Never : Vantle.TimeHelper.GetNowTimestamp(false) + duration,
        });
        // Must follow the change of the list, because SetCurrency limits lives to the maximum: 5
        // of 5 with a raise of 3 becomes 8 of 8.
        SetCurrency(IDs.Currency.c_Live, data.live + value, placement);
    }

    public void RemoveLiveModifier(string id)
    {
        // Setting the same number again cuts it to the lowered maximum, for example 8 to 5, and
        // stops the countdown if lives are then full. An unknown id changes nothing.
        if (data.liveModifiers.RemoveAll(m => m.id == id) > 0) SetCurrency(IDs.Currency.c_Live, data.live, "max_live_modifier_removed");
    }

    public void SetUserName(string name) => Manager.Change(ref data.userName, name);

    public void SetAvatar(int selectionIndex)
    {
        // The event depends on the result of Change, so listeners hear nothing when it returns
        // false.
        if (Manager.Change(ref data.avatar, selectionIndex)) DispatchEvent(new AvatarChangedEvent(selectionIndex));
    }

    public void SetAvatarFrame(int selectionIndex)
    {
        if (Manager.Change(ref data.avatarFrame, selectionIndex)) DispatchEvent(new AvatarFrameChangedEvent(selectionIndex));
    }

    public void UnlockAvatar(int id, int duration)
    {
        data.UnlockAvatar(id, duration);
        Manager.SaveThisFrame();
    }

    public void UnlockAvatarFrame(int id, int duration)
    {
        data.UnlockAvatarFrame(id, duration);
        Manager.SaveThisFrame();
        // Carries the frame being worn, not the id just unlocked, since unlocking does not put a
        // frame on.
        DispatchEvent(new AvatarFrameChangedEvent(data.avatarFrame), .1f);
    }

    /// <summary>Takes an avatar back; whoever wears it gets the first one.</summary>
    public void ExpireAvatar(int id)
    {
        data.ExpireAvatar(id);
        Manager.Save(now: false);
        // Compared after expiring, and SetAvatar then saves and raises the event for index 0. An
        // avatar that is not worn goes without an event from here.
        if (id == data.avatar) SetAvatar(0);
    }

    public void ExpireAvatarFrame(int id)
    {
        data.ExpireAvatarFrame(id);
        Manager.Save(now: false);
        // The second test keeps a worn frame that is still unlocked after expiring.
        if (id == data.avatarFrame && !data.IsAvatarFrameUnlocked(id)) SetAvatarFrame(0);
    }
}
