/*
 * Builds the popup's screen: the free gift's wide card on top, the video gifts in two columns
 * below it, and the clock for the daily refresh. The labels and views are kept in fields, which
 * the popup's other methods fill later.
 */
namespace LiveOps.UI;

public sealed partial class PopupOnlineRewards
{
    private readonly FreeRewardView m_rewardView = new();
    /// <summary>Entry k shows row k + 1.</summary>
    private readonly List<AdRewardView> m_adRewardViews = [new(), new(), new(), new()];
    private Label m_txtRefreshCountdown = null!;

    public static SceneObject Build()
    {
        var popup = new PopupOnlineRewards();
        var cards = Ui.Box("Gifts").With([popup.m_rewardView.Build().Top(GiftParts.FirstRow).Follows(1)]);
        foreach (var (i, view) in popup.m_adRewardViews.Index())
        {
            // Cards 0 and 1 stand at x −229 and 229 in the row under the free gift, cards 2 and 3
            // in the next.
            var x = (i % 2 - .5f) * (AdRewardView.Width + 12);
            cards.With([view.Build(i + 1).Top(GiftParts.FirstRow + (1 + i / 2) * GiftParts.RowStep).Shift(x, 0).Follows(2 + i)]);
        }
        var clock = Theme.Clock(620);
        popup.m_txtRefreshCountdown = clock.label;
        return GiftParts.Screen(popup, LocalizationCommon.Online_Bonus, ("hero-cat", "hero-panda"), clock, [cards]);
    }
}
