namespace LiveOps.UI;

/// <summary>One competitor in a standings list: rank, avatar, name, prize and score. Events derive rows with their own prizes.</summary>
public partial class LeaderboardRecordScrollItem : OptimizedScrollItem
{
    private const int HighestShownRank = 1000;

    protected bool m_isPlayerRecord;
    private Action? m_onShowInfo;

    /// <summary>Gives the record that the row must show now, or null to leave it as it is.</summary>
    public delegate LeaderboardRecordData? SetLeaderboardRecordData();

    /// <summary>Set by the list that owns the row, as a closure that reads the row's <see cref="OptimizedScrollItem.Index"/>.</summary>
    public SetLeaderboardRecordData? onSetData { get; set; }

    /// <summary>Null before the first <see cref="SetData"/>.</summary>
    public LeaderboardRecordData? Record { get; private set; }

    public JustButton BtnInfo => m_btnInfo;

    /// <summary>Lets every row of a list, also those that it makes later, fetch its record by its index. Call it once.</summary>
    public static void Bind(RecyclingView list, Func<int, LeaderboardRecordData?> recordAt) => list.onRowsBuilt += () =>
    {
        foreach (var item in list.GetListItem())
            if (item is LeaderboardRecordScrollItem row) row.onSetData = () => recordAt(row.Index);
    };

    public virtual void SetData(LeaderboardRecordData record)
    {
        Record = record;
        ShowRank(record.Rank);
        SetChestReward(record.Rank);
        foreach (var label in m_txtNames) label.Text = record.ShownName();
        foreach (var label in m_txtScores) label.Text = $"{(int)record.Score}";
        m_isPlayerRecord = record.IsMyRecord;
        m_togMyRecord.IsOn = m_isPlayerRecord;
        m_avatarView.Init(record.AvatarFrame, record.Avatar, 0);
    }

    /// <summary>Shows the chest button for a rank that wins something in the weekly contest, and fills its bubble.</summary>
    public virtual void SetChestReward(int rank)
    {
        var prize = m_sptChests.Count > 0 ? DataConfigCollection.Instance.GetLeaderboardReward(rank) : null;
        m_btnChest.SetActive(prize != null);
        if (prize != null) m_bubbleReward.SetData(prize.GetPrize());
    }

    /// <summary>Null hides the info button.</summary>
    public void SetButtonInfoCallback(Action? action)
    {
        m_onShowInfo = action;
        m_btnInfo.SetActive(action != null);
    }

    /// <summary>Slides the row in from the left.</summary>
    public void PlayFirstAnim(float delay)
    {
        var tag = m_content.InstanceId;
        Tween.KillAll(tag);
        m_content.Rect.TweenAnchoredX(0, .35f).From(-Rect.Width).SetEase(Ease.OutQuart).SetDelay(delay).SetUnscaled().SetTag(tag);
        m_content.TweenAlpha(1, .3f).From(0f).SetEase(Ease.OutQuad).SetDelay(delay).SetUnscaled().SetTag(tag);
    }

    protected override void OnCreated()
    {
        m_btnInfo.Clicked += () => m_onShowInfo?.Invoke();
        m_btnChest.Clicked += m_bubbleReward.Show;
    }

    protected override void OnUpdateContent()
    {
        if (onSetData?.Invoke() is { } record) SetData(record);
    }

    private void ShowRank(int rank)
    {
        foreach (var label in m_txtRanks) label.Text = rank > HighestShownRank ? "1000+" : $"{rank}";
        var medal = m_sptRanks.ElementAtOrDefault(rank - 1);
        m_imgRankIcon.Sprite = medal;
        m_imgRankIcon.SetActive(medal != null);
        m_plainRank.SetActive(medal == null);
        m_leaderPlate?.SetActive(rank == 1);

        var chest = m_sptChests.ElementAtOrDefault(rank - 1);
        m_imgChest.Sprite = chest;
        m_imgChest.SetActive(chest != null);
        m_imgGift.SetActive(chest == null);
    }
}
