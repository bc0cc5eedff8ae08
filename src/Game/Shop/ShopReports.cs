using Analytics;
using static Analytics.Feature_IAP_TRACK;

namespace LiveOps.UI;

/// <summary>The steps towards a purchase, for analytics. A report that fails is logged and stops nothing.</summary>
internal static class ShopReports
{
    public static void Shown(PLACEMENT placement, string viewFrom = "home") => Send(new()
    {
        action_type = ACTION_TYPE._start,
        action_name = ACTION_NAME._show,
        placement = placement,
        view_from = viewFrom,
    });

    /// <param name="placement">The screen that has closed.</param>
    /// <param name="shownAt">The unscaled time at which it was shown.</param>
    public static void Closed(PLACEMENT placement, double shownAt) => Send(new()
    {
        action_type = ACTION_TYPE._end,
        action_name = ACTION_NAME._end,
        placement = placement,
        duration = $"{(float)(Time.UnscaledNow - shownAt)}",
    });

    public static void BuyPressed(PLACEMENT placement, string? productId = null) => Send(new()
    {
        action_type = ACTION_TYPE._action,
        action_name = ACTION_NAME._click_button_iap,
        placement = placement,
        product_id = productId,
    });

    private static void Send(Feature_IAP_TRACK report) => Guard.Run(() => Tracker.LogEvent(report), nameof(ShopReports));
}
