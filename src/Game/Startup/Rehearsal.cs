using LiveOps.UI;
using Runtime.Config;
using Runtime.UI;

namespace LiveOps.Splash;

/// <summary>
/// Builds the parts of home and of a level once and throws them away, one a frame, while the splash screen shows. Their pictures are
/// then read and their generic code is compiled, which would else hold up the frame in which the scene opens.
/// </summary>
internal static class Rehearsal
{
    // Objects that are in no scene run no hooks, so building them changes nothing.
    private static readonly Func<object?>[] s_parts =
    [
        PageShop.Build, PageLeaderboard.Build, PageMain.Build, HomeUIRoot.Build, MainScreen.Build,
        static () => LevelDatabase.Instance.GetLevelByName("Lv1"),
        static () => AudioClip.Get(nameof(MusicIDs.Music.music_bg)),
    ];

    public static async Task Run(GameBoostrap start, CancellationToken token)
    {
        await Frames.Until(() => start.Initialized, token);
        foreach (var build in s_parts)
        {
            await Frames.Next(token);
            build();
        }
    }
}
