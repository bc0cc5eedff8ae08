/*
 * Fills two partial hooks of home with the ranking page and its tab's badge.
 */
namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    static partial void BuildLeaderboardPage(ref SnapScrollPage? page) => page = PageLeaderboard.Build();

    static partial void AddLeaderboardBadge(JustToggle tab) => tab.Owner.With([LeaderboardNotification.Build(tab)]);
}
