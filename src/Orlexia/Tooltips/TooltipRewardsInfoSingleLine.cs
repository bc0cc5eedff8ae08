namespace Orlexia.Shared.ToolTips;

/// <summary>A bubble that lists rewards in one line, however many they are.</summary>
public sealed class TooltipRewardsInfoSingleLine : TooltipRewardsInfo
{
    internal static new TooltipRewardsInfoSingleLine Build() => Build<TooltipRewardsInfoSingleLine, GameRewardItemRenderWithTag>();

    protected override int? ColumnsFor(int rewards) => Math.Max(1, rewards);
}
