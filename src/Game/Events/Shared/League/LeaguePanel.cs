using System.Collections;
using Runtime.UI;
using static Analytics.Feature_EVENTS_TRACK;

namespace LiveOps.UI;

/// <summary>A league's standings. The player's row climbs to its new rank, and is pinned below the list while it is out of sight.</summary>
public abstract partial class LeaguePanel : AnimatedPanelController
{
    [NotCopied] private LeaderboardRecordData m_myRecord = new();
    [NotCopied] private List<LeaderboardRecordData> m_records = [];

    protected abstract ILeagueModel Model { get; }

    /// <summary>Ranks the round anew and redraws.</summary>
    public virtual void Refresh()
    {
        FetchRecords();
        RefreshEndEventUI(Model.HasEnded);
        if (!TryPlayRankVFX()) RefreshScrollView(m_myRecord.Rank);
    }

    /// <summary>Rebuilds the list around a rank.</summary>
    public void RefreshScrollView(int scrollToRank)
    {
        m_scrollView.Init(m_records.Count, pForce: true, scrollToRank - 1);
        Fill(m_myRecordView, m_myRecord);
        m_txtEndRank.Text = $"#{m_myRecord.Rank}";
        RefreshEndReward(m_myRecord.Rank);
    }

    /// <summary>Lays the list out at the previous rank; false when there is no climb to show.</summary>
    public bool TryPlayRankVFX()
    {
        var round = Model.Round;
        if (round.rank == round.preRank || Model.HasEnded || Math.Min(round.rank, round.preRank) < 1) return false;
        RefreshScrollView(round.preRank);
        return true;
    }

    /// <summary>Null for a rank without a prize. Ranks beyond the list of chests get the last one.</summary>
    public Sprite? GetChestSprite(int rank) =>
        m_chests.Length == 0 || Model.GetRankRewards(rank) == null ? null : m_chests[Math.Clamp(rank, 1, m_chests.Length) - 1];

    public void SetChestIcon(LeaderboardRecordScrollItem row, int rank)
    {
        var image = row.BtnInfo.Get<Image>()!;
        image.Sprite = GetChestSprite(rank);
        image.Visible = image.Sprite != null;
    }

    protected abstract void BtnInfo_Pressed();

    protected virtual void OnModelChanged() => Refresh();

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += BtnInfo_Pressed;
        m_btnEndEvent.Clicked += BtnEndEvent_Pressed;
        m_btnEndReward.Clicked += ShowEndRewardContents;
        m_scrollView.onRowsBuilt += SetupScrollItemCallbacks;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Model.Changed += OnModelChanged;
        FetchRecords();
        RefreshEndEventUI(Model.HasEnded);
        RefreshScrollView(m_myRecord.Rank);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Model.Changed -= OnModelChanged;
    }

    // Checked in every frame: a climb, a new ranking and the round's end change the view without a scroll.
    protected override void OnLateFrame() => OnScrollViewChanged();

    private void OnScrollViewChanged()
    {
        var ownRowIsSeen = m_scrollView.IsAnimating || m_scrollView.FindItem(m_myRecord.Rank - 1) is { visible: true };
        m_pinned.SetActive(!ownRowIsSeen && !m_endEventContent.ActiveSelf);
    }

    protected override IEnumerator IE_ShowFX()
    {
        var round = Model.Round;
        var oldRank = round.preRank;
        if (oldRank != round.rank)
        {
            round.preRank = round.rank;
            var climbs = round.rank < oldRank;
            m_scrollView.QueueAnimateItemMove(oldRank - 1, round.rank - 1, copy => FillFlyingRow(copy, oldRank),
                () => AudioPlayer.Instance.PlaySFX(climbs ? SfxIDs.Sfx.sfx_hf_order_complete : SfxIDs.Sfx.sfx_shelf_land));
        }
        return base.IE_ShowFX();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Model.TrackImpression();
        if (Model.HasEnded) PlayResultSound();
        TryPlayRankVFX();
    }

    /// <summary>Stops following the model, so that the panel fades out on the round it showed and not on the next one.</summary>
    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        Model.Changed -= OnModelChanged;
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        Model.Track(Model.Report(ACTION_NAME._close));
    }

    private void FetchRecords()
    {
        var (mine, all) = Model.GetRecords();
        m_myRecord = mine ?? new();
        m_records = all ?? [];
    }

    private void SetupScrollItemCallbacks()
    {
        foreach (var row in m_scrollView.GetListItem().OfType<LeaderboardRecordScrollItem>())
        {
            row.onSetData = () =>
            {
                SetChestIcon(row, row.Index + 1);
                return m_records.ElementAtOrDefault(row.Index);
            };
        }
    }

    private void Fill(LeaderboardRecordScrollItem row, LeaderboardRecordData record)
    {
        SetChestIcon(row, record.Rank);
        row.SetData(record);
    }

    private void FillFlyingRow(SceneObject copy, int oldRank) =>
        Fill(copy.Get<LeaderboardRecordScrollItem>()!, m_myRecord.AtRank(oldRank));

    // The view of a round that is over, and its claim.

    /// <summary>Ranks below this one show their first reward in place of a chest.</summary>
    protected virtual int LastRankWithChest => int.MaxValue;

    public virtual void RefreshEndEventUI(bool ended)
    {
        m_endBanner.SetActive(ended);
        m_endEventContent.SetActive(ended);
        m_scrollView.Rect.OffsetMin = m_scrollView.Rect.OffsetMin with { Y = ended ? EndViewHeight : 0 };
        m_clock.SetActive(!ended); // the banner says it
        m_clock.label.ShowTimeLeft(() => Model.SecondsLeft);
        m_btnEndEvent.Localize(UnclaimedRewards(m_myRecord.Rank) == null ? LocalizationCommon.Continue : LocalizationCommon.Claim);
    }

    public void RefreshEndReward(int rank)
    {
        var rewards = Model.GetRankRewards(rank) is { Length: > 0 } rows ? rows : null;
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
        Back();
        var rewards = Model.ClaimRankRewards();
        var rank = Model.Round.rank;
        var report = Model.TimedReport(ACTION_NAME._claim_reward) with { placement = $"{rank}" };
        Model.StartNextRoundAfterEnd();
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
