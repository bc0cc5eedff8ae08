using LiveOps.UI;
using Runtime.Gameplay;
using Runtime.UI;
using Runtime._Asssets.Scripts.Config.Dificulty;

namespace LiveOps.Splash;

/// <summary>
/// Builds the parts of home and of a level once and throws them away, one a frame, while the splash screen shows. Their pictures are
/// then read and their generic code is compiled, which would otherwise hold up the frame in which the scene opens.
/// </summary>
public static class Rehearsal
{
    /// <summary>Objects in no scene run no hooks. Their builders must not subscribe to anything, or draw from the dice.</summary>
    public static IReadOnlyList<Func<object>> Parts { get; } =
    [
        PageShop.Build, PageLeaderboard.Build, PageMain.Build, HomeUIRoot.Build, MainScreen.Build,
        static () => NormalShelf.Template().CopyDetached(),
        static () => GoodsItem.Template().CopyDetached(),
        static () => LeaderboardRecordScrollItem.Build(new()).Owner.CopyDetached(),
        PopupStartGame.Build, PanelWinReward.Build, PopupWinStreakRaceReady.Build, PopupWinStreakRaceReward.Build,
        PanelBattlePass.Build, PanelBlitz.Build, PanelEndlessSale.Build, PopupLanguage.Build,
        static () => WinStreakRaceSpots.Build(new()),
        StallWall.Build, Belt.Loop, Belt.Line, Belt.HalfLoop, ShoppingCart.Build,
    ];

    internal static async Task Run(GameBoostrap start, CancellationToken token)
    {
        await Frames.Until(() => start.Initialized, token);
        foreach (var build in Parts)
        {
            await Frames.Next(token);
            build();
        }
        foreach (var feature in Enum.GetValues<FeatureAssetConfig.FeatureType>())
        {
            await Frames.Next(token);
            DataManager.Instance.RemoteConfig.leveling_config.FirstLevelWith(feature); // reads levels that wins ask for
        }
        await Frames.Next(token);
        foreach (var language in LocalizationsManager.languages) LocalizationsManager.CanBeShown(language); // finds the system's fonts
        foreach (var language in LocalizationsManager.languages)
        {
            await Frames.Next(token);
            Ui.Text(PopupLanguage.NativeNameOf(language), 42, TextStyle.Button).PreferredSize();
        }
        await Frames.Next(token);
        new LevelingConfig().GetFeatureMileStoneConfigs();
        await Frames.Next(token);
        AudioClip.Get(nameof(MusicIDs.Music.music_bg));
    }
}
