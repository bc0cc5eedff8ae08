/*
 * Shows a finished round in the panel and handles its claim. RefreshEndEventUI switches between
 * the running and the finished view, and RefreshEndReward picks chest, single reward or the
 * no-prize text. Both rest on the player's record, which has to be fetched first. The end button
 * then claims, starts the next round and hands the prize to ShowChest.
 */
using static Analytics.Feature_EVENTS_TRACK;

namespace LiveOps.UI;

// The view of a round that is over, and its claim.
public abstract partial class LeaguePanel
{
    /// <summary>Ranks below this one show their first reward in place of a chest.</summary>
    protected virtual int LastRankWithChest => int.MaxValue;

    public virtual void RefreshEndEventUI(bool ended)
    {
        m_endBanner.SetActive(ended);
        m_endEventContent.SetActive(ended);
        // Lifts the list's lower edge by 310 to clear the end view, which is 260 high and stands
        // 30 above the bottom.
        m_scrollView.Rect.OffsetMin = m_scrollView.Rect.OffsetMin with { Y = ended ? EndViewHeight : 0 };
        m_clock.SetActive(!ended); // the banner says it
        m_clock.label.ShowTimeLeft(() => Model.SecondsLeft);
        m_btnEndEvent.Localize(UnclaimedRewards(m_myRecord.Rank) == null ? LocalizationCommon.Continue : LocalizationCommon.Claim);
    }

    public void RefreshEndReward(int rank)
    {
        // An empty array counts as no prize, which keeps rewards[0] below within range.
        var rewards = Model.GetRankRewards(rank) is { Length: > 0 } rows ? rows : null;
        // With an override of 3, rank 3 shows the chest and rank 4 its first reward; the default
        // gives every rank a chest.
        var hasChest = rank <= LastRankWithChest;
        m_noReward.SetActive(rewards == null);
        m_btnEndReward.SetActive(rewards != null && hasChest);
        m_btnEndReward.Get<Image>()!.Sprite = GetChestSprite(rank);
        m_endSingleReward.SetActive(rewards != null && !hasChest);
        if (rewards != null) m_endSingleReward.Init(rewards[0]);
    }

    private void PlayResultSound()
    {
        var hasPrize = Model.GetRankRewards(m_myRecord.Rank) is { Length: > 0 };
        AudioPlayer.Instance.PlaySFX(hasPrize ? SfxIDs.Sfx.sfx_hf_win : SfxIDs.Sfx.sfx_lose_game);
    }

    /// <summary>Closes the panel, claims the prize, moves on to the next round and shows the chest.</summary>
    protected virtual void BtnEndEvent_Pressed()
    {
        if (!Displayed) return;
        // Hiding ends the subscription to Model.Changed, so the claim and the new round don't
        // redraw the closing panel.
        Back();
        var rewards = Model.ClaimRankRewards();
        // Rank and report are taken before the next round starts, since they must describe the
        // finished one.
        var rank = Model.Round.rank;
        var report = Model.TimedReport(ACTION_NAME._claim_reward) with { placement = $"{rank}" };
        Model.StartNextRoundAfterEnd();
        // Without a prize the next round has still started, but no chest is shown and no claim is
        // reported.
        if (rewards is not { Length: > 0 }) return;
        if (HomeUIRoot.PanelHome is { } home) ShowChest(home, rank, rewards);
        Model.Track(report);
    }

    protected abstract void ShowChest(PanelHome home, int rank, RewardConfig[] rewards);

    private RewardConfig[]? UnclaimedRewards(int rank) =>
        Model.Round.State == LeagueData.State_.Rewarded ? null : Model.GetRankRewards(rank);

    private void ShowEndRewardContents()
    {
        if (Model.GetRankRewards(m_myRecord.Rank) is { } rewards)
            MessagesManager.Instance.ShowRewardsInfoBox(rewards, m_btnEndReward.Rect, upOrDown: true);
    }
}
