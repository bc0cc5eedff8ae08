using Desktop.Services;
using Desktop.Store;
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>
/// A new player who plays for days through the real screens, by taps alone: a few sittings a day, with a restart before each.
/// </summary>
/// <param name="spends">True for a player who watches videos and buys something every few days.</param>
public sealed class SeasonPlayer(bool spends, int seed)
{
    private const int LevelsInASitting = 4;
    private const int DaysBetweenPurchases = 3;
    private const float Reaction = .5f;
    private const float LongestWithoutProgress = 600;

    private static readonly int[] s_sittingHours = [8, 13, 20];

    private readonly SeasonDiary _diary = new();
    private HeadlessApp _app = null!;
    private ScreenTapper _tapper = null!;
    private PlayerHabit _habit = null!;
    private float _lastTap;

    /// <summary>Where a picture of a screen without a way on is saved; null saves none.</summary>
    public string? PictureFolder { get; init; }

    private int LevelsEnded => _diary.Wins + _diary.Losses;
    private static DataManager Data => DataManager.Instance;

    /// <summary>Plays from a date on, in apps of its own: no other may be running.</summary>
    public SeasonDiary Play(DateTime firstDay, int days)
    {
        var folder = Directory.CreateTempSubdirectory("season").FullName;
        Log.Written += NoteError;
        try
        {
            for (_diary.Day = 1; _diary.Day <= days; _diary.Day++)
                foreach (var hour in s_sittingHours) Sit(folder, firstDay.AddDays(_diary.Day - 1).AddHours(hour));
        }
        finally
        {
            Log.Written -= NoteError;
            Directory.Delete(folder, recursive: true);
        }
        return _diary;
    }

    private void NoteError(LogLevel level, string line)
    {
        if (level == LogLevel.Error) _diary.Faults.Add($"day {_diary.Day}: {line}");
    }

    private void Sit(string folder, DateTime start)
    {
        var sitting = seed + _diary.Day * 24 + start.Hour;
        using var app = new HeadlessApp(540, 960, sitting, start, folder);
        _app = app;
        _habit = new CasualPlayer(sitting);
        _lastTap = 0;
        var isEvening = start.Hour == s_sittingHours[^1];
        _tapper = new(app)
        {
            WatchesVideos = spends,
            WantsToPay = spends && isEvening && _diary.Day % DaysBetweenPurchases == 0,
            WantsToContinue = isEvening,
        };
        OutsideServices.Plug(TestStoreAnswer.Pay);
        _diary.Subscribe();
        GameScenes.Open();
        app.Run(3);

        var enough = LevelsEnded + LevelsInASitting;
        while (PlayUntilProgress(() => LevelsEnded >= enough || Data.PlayerData.live == 0 && Data.InfLiveTime == 0)) { }
        app.Quit();
    }

    /// <summary>Plays until a level has ended. False when the sitting is over instead, or the player is stuck.</summary>
    private bool PlayUntilProgress(Func<bool> hasHadEnough)
    {
        var before = LevelsEnded;
        for (var end = Time.RealNow + LongestWithoutProgress; Time.RealNow < end;)
        {
            if (LevelsEnded > before)
            {
                _tapper.Forget();
                return true;
            }
            if (!Move(hasHadEnough())) return false;
        }
        _diary.Fault($"no way on from {ScreenTapper.TopPanel?.Name ?? Scenes.Active.Name}");
        if (PictureFolder != null) _app.Picture().Save(Path.Combine(PictureFolder, $"stuck-{_diary.Faults.Count}.png"));
        return false;
    }

    /// <summary>One decision and the wait after it. False when the player leaves.</summary>
    private bool Move(bool hasHadEnough)
    {
        var panel = ScreenTapper.TopPanel;
        if (panel != null) _diary.Saw(panel);
        if (panel == null && GameDirector.Current is { LevelLoaded: true } director && !MasterUIRoot.Instance.IsLoading)
        {
            if (hasHadEnough && director.HasAllowLevelInteraction && !director.IsGameEnded) return false;
            PlayBoard(director);
            return true;
        }
        if (panel == null && HomeUIRoot.Instance is { } home && !MasterUIRoot.Instance.IsLoading)
        {
            if (!LookAroundHome(home, hasHadEnough)) return false;
        }
        else _tapper.Move();
        for (var end = Time.RealNow + Reaction; Time.RealNow < end;) _app.Step(LevelPlayer.LongFrame);
        return true;
    }

    private void PlayBoard(GameDirector director)
    {
        var pause = Time.Now - _lastTap;
        if (director.IsReadyForTap && _habit.Choose(pause) is { } item && !IsCovered(item.Owner))
        {
            _app.Tap(item, allowOthers: true);
            _lastTap = Time.Now;
        }
        else if (pause > 5 && Time.FrameNumber % 10 == 0) FollowLesson();
        _app.Step(LevelPlayer.LongFrame);

        static bool IsCovered(SceneObject item) => Input.AllAt(item.MiddlePixel()) is [{ HasRect: true }, ..];
    }

    /// <summary>A lesson leaves one thing within reach, or goes on at any tap.</summary>
    private void FollowLesson()
    {
        if (ScreenTapper.Reachable() is [var only]) _tapper.Tap(only);
        else if (!GameDirector.Instance.HasAllowLevelInteraction || Input.IsOverInterface) _app.Tap(Screen.Size / 2);
        else if (GameDirector.Instance.ChooseItemToTap() is { } item) _app.Tap(item, allowOthers: true);
    }

    /// <summary>Opens every feature once, and then plays on. False when all is seen and the player has had enough.</summary>
    private bool LookAroundHome(HomeUIRoot home, bool hasHadEnough)
    {
        var buttons = ScreenTapper.Reachable();
        var play = buttons.Find(static button => button.Name == "Play");
        if (play == null)
        {
            var homeTab = _app.Find("tab-home");
            var isCovered = Input.AllAt(homeTab.MiddlePixel()) is not [var top, ..] || top.GetInParents<Toggle>() == null;
            if (isCovered) _tapper.Move();
            else _app.Tap(homeTab, allowOthers: true);
            return true;
        }
        if (!home.AllowTutorialSequences) return true;
        if (buttons.Find(b => _tapper.TapsOn(b) == 0 && b.Owner.GetInParents<UnlockableFeatureButton>() != null) is { } feature)
        {
            _tapper.Tap(feature);
            return true;
        }
        CheckCoins(home);
        if (!hasHadEnough) _tapper.Tap(play);
        return !hasHadEnough;
    }

    private void CheckCoins(HomeUIRoot home)
    {
        var counter = home.Owner.GetAllInChildren<CurrencyView>().Find(static view => view is not LiveView)!;
        for (var end = Time.RealNow + 8; counter.CurrentValue != Data.PlayerData.coins && Time.RealNow < end;)
            _app.Step(LevelPlayer.LongFrame);
        if (counter.CurrentValue != Data.PlayerData.coins && ScreenTapper.TopPanel == null)
            _diary.Fault($"the counter shows {counter.CurrentValue} of {Data.PlayerData.coins} coins");
    }
}
