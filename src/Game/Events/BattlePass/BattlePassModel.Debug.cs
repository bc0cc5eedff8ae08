namespace LiveOps.Data;

// What the developers' options do.
public sealed partial class BattlePassModel
{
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
