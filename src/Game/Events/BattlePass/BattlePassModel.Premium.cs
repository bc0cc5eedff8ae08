namespace LiveOps.Data;

// The paid track, and what its buyers keep for the season: more lives, an avatar and a frame.
public sealed partial class BattlePassModel
{
    public const string MarketPassId = "battle_pass";
    public const string UltimatePassId = "battle_pass_ultimate";
    /// <summary>Of the purchase and its goods in reports, and the id of the raise of lives.</summary>
    public const string Placement = "battle_pass";

    /// <summary>True while the pass can be bought.</summary>
    public bool IsOnSale => IsEventActivated && !IsPremiumUnlocked;

    /// <summary>The season ends today. The pass can still be bought, but neither the tutorial nor a lost level leads to its sale.</summary>
    public bool IsLastDay => EndCountdown is > 0 and <= Constant.TIME_OF_A_DAY_IN_SECONDS;

    /// <summary>Called by the purchase ledger. Returns the goods of the first rung; null when the pass is already owned.</summary>
    public RewardConfig[]? UnlockPremium(int bonusLevel)
    {
        // A payment can arrive before the remote values of a new month have, whose reset would then wipe it.
        ActivateEvent();
        if (data.premiumUnlocked) return null;
        data.paidLate = IsSeasonOver;
        PaidPasses.Add(new() { season = data.paidLate ? 0 : data.timer.startAt, bonusLevel = bonusLevel });
        var granted = OpenPremiumTrack(bonusLevel);
        NotifyUpdated();
        DispatchEvent(new BattlePassPurchasedEvent());
        return granted;
    }

    /// <summary>Takes back the lives, avatars and frames that came with the pass.</summary>
    public void RevokeActiveRewards()
    {
        m_playerInventory.RemoveLiveModifier(Placement);
        foreach (var pack in (string[])[MarketPassId, UltimatePassId])
        {
            foreach (var row in DataConfigCollection.Instance.GetShopItem(pack)?.GetRewards() ?? [])
            {
                if (row.type == IDs.RwType.r_AvatarFrame) m_playerInventory.ExpireAvatarFrame(row.id);
                if (row.type == IDs.RwType.r_Avatar) m_playerInventory.ExpireAvatar(row.id);
            }
        }
    }

    private RewardConfig[] OpenPremiumTrack(int bonusLevel)
    {
        data.premiumUnlocked = true;
        if (bonusLevel > 0)
        {
            var levels = Enumerable.Range(data.currentLevel, Math.Min(bonusLevel, MaxBPLevel) + 1);
            AddXP(int.CreateSaturating(levels.Sum(level => GetLevelConfig(level)?.point ?? 0L)));
        }
        return ClaimActiveRewards();
    }

    private RewardConfig[] ClaimActiveRewards()
    {
        if (BPConfig.levels is not [var first, ..]) return [];
        data.claimedPremiumLevels.Add(first.level);
        return [.. first.GetPremiumRewards().SelectMany(GrantForSeason)];
    }

    /// <summary>
    /// Lets buyers have the season's avatar, frame and raise of lives while it runs, and not longer. A start with a wrong clock may have
    /// taken them.
    /// </summary>
    private void KeepPerks()
    {
        if (data.paidLate) data.premiumUnlocked = IsSeasonOver;
        if (!data.premiumUnlocked) return;
        if (IsSeasonOver) RevokeActiveRewards();
        if (EndCountdown <= 0) return;
        var player = DataManager.Instance.PlayerData;
        foreach (var row in BPConfig.levels.FirstOrDefault()?.GetPremiumRewards() ?? [])
        {
            var isMissing = row.type switch
            {
                IDs.RwType.r_Avatar => !player.IsAvatarUnlocked(row.id),
                IDs.RwType.r_AvatarFrame => !player.IsAvatarFrameUnlocked(row.id),
                IDs.RwType.r_MaxLive => !player.liveModifiers.Exists(static raise => raise.id == Placement),
                _ => false,
            };
            if (isMissing) GrantForSeason(row);
        }
    }

    private RewardConfig[] GrantForSeason(RewardConfig row)
    {
        var seconds = Math.Max(1, data.timer.endAt - Now); // 0 would mean for good
        switch (row.type)
        {
            case IDs.RwType.r_Currency:
                m_playerInventory.AddCurrency((IDs.Currency)row.id, (int)row.value, Constant.PLACEMENT_GROUP_EVENT, Placement);
                break;
            case IDs.RwType.r_Avatar:
                m_playerInventory.UnlockAvatar(row.id, seconds);
                break;
            case IDs.RwType.r_AvatarFrame:
                m_playerInventory.UnlockAvatarFrame(row.id, seconds);
                break;
            case IDs.RwType.r_MaxLive:
                m_playerInventory.AddLiveModifier(Placement, (int)row.value, Placement, seconds);
                break;
            default:
                return m_rewardModel.ClaimRewards(Placement, Constant.PLACEMENT_GROUP_EVENT, row);
        }
        return [row];
    }

    // What the developers' options do.

    /// <summary>Switches the pass on, whatever the remote values say. The switch is stored.</summary>
    public bool ToggleTestMode
    {
        get => m_activeTestMode?.Value == true;
        set
        {
            if (m_activeTestMode == null || value == ToggleTestMode) return;
            m_activeTestMode.Value = value;
            if (!value) return;
            BPRemoteCfg.enabled = true;
            OnRemoteConfigFetched();
        }
    }

    public void ClearClaims(bool clearPremium)
    {
        data.claimedFreeLevels.Clear();
        if (clearPremium) data.claimedPremiumLevels.Clear();
        data.claimsUnasked = 0;
        data.bonusBankValue = 0;
        data.bonusClaimed = false;
        NotifyUpdated();
    }

    /// <summary>Drops the claims above the level. A level outside the ladder is ignored.</summary>
    public void SetBattlePassToLevel(int target)
    {
        if (target <= 0 || target > MaxBPLevel) return;
        data.currentLevel = target;
        data.totalXP = GetXPThreshold(target);
        data.claimedFreeLevels.RemoveAll(level => level > target);
        data.claimedPremiumLevels.RemoveAll(level => level > target);
        NotifyUpdated();
    }

    public void EndBattlePassIn1Minute() => EndIn(60);

    public void EndBattlePassNow()
    {
        if (IsEventActivated) EndIn(0);
    }

    private void EndIn(int seconds)
    {
        data.timer.endAt = Now + seconds;
        NotifyUpdated();
    }
}
