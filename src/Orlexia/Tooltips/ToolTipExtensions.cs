namespace Orlexia.Shared;

/// <summary>Shows bubbles at a rectangle whose pivot is in its middle.</summary>
public static class ToolTipExtensions
{
    public static void ShowTextAt(this IToolTipService tooltips, UiRect target, string key) =>
        tooltips.ShowTooltipInfo(Above(target), Below(target), OrlexLocalizationText.Of(key), target);

    /// <summary>Keeps the bubble below the target, as if that touched the upper edge of the window. What stands over it is free.</summary>
    public static void ShowTextBelow(this IToolTipService tooltips, UiRect target, string key)
    {
        var edge = tooltips.GetRectCanvas().Position.Y + tooltips.GetLimit().Y;
        tooltips.ShowTooltipInfo(Above(target) with { Y = edge }, Below(target), OrlexLocalizationText.Of(key), target);
    }

    public static void ShowRewardsAt(this IToolTipService tooltips, UiRect target, IGameRewardData[] rewards) =>
        tooltips.ShowTooltipRewardsInfo(Above(target), Below(target), rewards, target);

    private static Vector2 Above(UiRect target) => GameHelper.GetPosUI(target, 0, .5f);
    private static Vector2 Below(UiRect target) => GameHelper.GetPosUI(target, 0, -.5f);
}
