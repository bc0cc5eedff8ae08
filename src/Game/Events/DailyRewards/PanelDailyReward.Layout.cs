/*
 * Lays out the panel's cards in rows of three, with the wide last card centred below, and adds the
 * refresh clock.
 */
namespace LiveOps.UI;

public sealed partial class PanelDailyReward
{
    private const float ColumnStep = 304;

    /// <summary>
    /// One picture for each ordinary card, so the length sets how many come before the wide one.
    /// </summary>
    private static readonly string[] s_wrappings = ["gift-violet", "gift-coral", "gift-green", "gift-teal", "gift-green", "gift-pink"];

    private readonly DailyRewardView[] m_dailyRewardViews = [.. s_wrappings.Select(DailyRewardView.Build), Day7RewardView.Build()];
    private Label m_txtRefreshIn = null!;

    public static SceneObject Build()
    {
        var panel = new PanelDailyReward();
        var days = Ui.Box("Days");
        foreach (var (i, view) in panel.m_dailyRewardViews.Index())
        {
            // Indexes 0, 1 and 2 give columns -1, 0 and 1; index 6 would give -1.
            var column = view is Day7RewardView ? 0 : i % 3 - 1;
            view.Named($"Day {i + 1}").Top(GiftParts.FirstRow + i / 3 * GiftParts.RowStep).Shift(column * ColumnStep, 0);
            days.With([view.Owner.With([new PopIn { Delay = .1f + .05f * i }])]);
        }
        var clock = Theme.Clock(620);
        panel.m_txtRefreshIn = clock.label;
        return GiftParts.Screen(panel, LocalizationCommon.Daily_Bonus, ("hero-rabbit", "hero-fox"), clock, [days]);
    }
}
