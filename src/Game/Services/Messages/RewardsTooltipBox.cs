namespace LiveOps.UI;

/// <summary>A tooltip with a small table of rewards and their amounts.</summary>
public sealed class RewardsTooltipBox : TooltipBox
{
    private const float Cell = 150;

    private readonly TableAlignmentUI m_rwAlignment = new()
    {
        columnDistance = Cell,
        rowDistance = Cell,
        autoResizeContentX = true,
        autoResizeContentY = true,
    };
    private readonly List<ImageWithTextLabel> m_iwtRewards = [new()];

    internal RewardsTooltipBox() : base("RewardsTooltip") => m_container.With(Ui.Box("Rewards", 1, 1).With(
        m_rwAlignment,
        Ui.Box("Reward", Cell, Cell).With(
            m_iwtRewards[0],
            Ui.Icon(110).Top(4),
            Ui.Text("", 38).Height(48).FillWidth().Bottom())));

    /// <summary>Shows rewards above a thing or below it. Without a number of rows or columns they stand as evenly as they can.</summary>
    internal void Init(IReadOnlyCollection<RewardConfig> pConfigs, UiRect? pTarget, bool upOrDown, int pRowCount, int pColCount)
    {
        m_iwtRewards.Free();
        foreach (var reward in pConfigs)
        {
            var entry = m_iwtRewards.Obtain(m_rwAlignment.Owner);
            entry.sprite = AssetsCollection.Instance.GetRewardIcon(reward);
            entry.label.Text = reward.GetRewardStrValue(useKKK: true);
            entry.image.Visible = entry.sprite != null;
            entry.SetActive(true);
        }
        m_rwAlignment.maxColumn =
            pColCount > 0 ? pColCount :
            pRowCount > 0 ? (pConfigs.Count + pRowCount - 1) / pRowCount :
            pConfigs.Count switch { 4 => 2, < 7 => 3, _ => 4 };
        m_rwAlignment.Align();
        Show(m_rwAlignment.Rect.SizeDelta, pTarget, upOrDown);
    }
}
