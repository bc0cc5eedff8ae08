namespace LiveOps.UI;

/// <summary>A row of a league's standings. It shows the rank's chest, which tells its contents on a tap, or its single reward.</summary>
public abstract class LeagueScrollItem : LeaderboardRecordScrollItem
{
    public const float Height = 136;

    private readonly RewardView m_reward = RewardView.Build(76).Right(PrizeFromRight - 38).Shift(0, 14).Off();
    [NotCopied] private RewardConfig[]? m_rewards;

    protected abstract ILeagueModel Model { get; }

    public override void SetData(LeaderboardRecordData record)
    {
        base.SetData(record);
        var hasChest = record.Rank <= 2 || m_rewards is { Length: > 1 };
        var single = !hasChest && m_rewards is [var only] ? only : null;
        SetButtonInfoCallback(hasChest ? ShowContents : null);
        m_reward.SetActive(single != null);
        if (single != null) m_reward.Init(single);
    }

    public override void SetChestReward(int rank) => m_rewards = Model.GetRankRewards(rank);

    /// <param name="look">Its width and pictures.</param>
    /// <param name="ground">A further plate, below the player's.</param>
    protected void Lay(RowLook look, Image? ground = null) =>
        Build(this, look with { Height = Height, LeaderPlate = null, ScorePlate = "pill" }, ground, m_reward);

    // The row's own bubble would be cut off by the list, at whose top the chests are.
    private void ShowContents()
    {
        if (m_rewards is { Length: > 0 }) MessagesManager.Instance.ShowRewardsInfoBox(m_rewards, BtnInfo.Rect, upOrDown: false);
    }
}
