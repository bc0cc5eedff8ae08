/*
 * Shows test advertisements over a still picture of the game: the stages put up the backdrop with
 * ShowGame before the advertisement and hand over empty callbacks, since nothing here acts on the
 * outcome.
 */
using Desktop.Ads;
using Pexa;

namespace Stages;

/// <summary>The advertisements that stand in for real ones.</summary>
[Stages]
public static class AdStages
{
    public static Stage Interstitial => Ad(EAdFormat.Interstitial);
    public static Stage Video => Ad(EAdFormat.RewardedVideo) with { LookAfter = 3.2f };
    public static Stage WatchedVideo => Ad(EAdFormat.RewardedVideo) with { LookAfter = 6 };

    public static Stage Banner => new(() =>
    {
        ShowGame();
        TestBanner.Show(() => { });
    });

    private static Stage Ad(EAdFormat format) => new(() =>
    {
        ShowGame();
        // Watch is not awaited, so the stage is built at once.
        TestAdScreen.Watch(format, () => { })!.Forget();
    });

    private static void ShowGame() => Scenes.Active.Add(Ui.Screen("Game").With([new Image("bg-home") { Covers = true }]));
}
