using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>How one played level went.</summary>
public sealed record LevelResult(bool Won, int Taps, float Seconds, int FullestTray, string Reason)
{
    /// <summary>Won or lost; false for a level that came to a standstill.</summary>
    public bool IsOver { get; init; } = true;
    /// <summary>
    /// Taps that only served boxes: those before the first dig, between each two, and after the last. A dig puts a food on the tray
    /// that no box wants yet, to reach what lies behind.
    /// </summary>
    public IReadOnlyList<int> Stretches { get; init; } = [0];
    public int Digs => Stretches.Count - 1;
    /// <summary>Decisions to dig in which no grill was plainly the best.</summary>
    public int Dilemmas { get; init; }
    /// <summary>At each tap, the grills that were not empty, locked or under a cloth.</summary>
    public IReadOnlyList<int> OpenGrills { get; init; } = [];
    /// <summary>Taps before the first cloth lifted; 0 on a board without one.</summary>
    public int FirstOrder { get; init; }
    /// <summary>The mechanics that kept a food back for which a box waited, while nothing was left but to dig.</summary>
    public IReadOnlySet<string> Decisive { get; init; } = new HashSet<string>();
}

/// <summary>Plays levels headless, through the same taps as a player.</summary>
public sealed class LevelPlayer(HeadlessApp app)
{
    /// <summary>The frame time of games that nobody watches.</summary>
    public const float LongFrame = .1f;
    private const float LongestLevel = 900, LongestStandstill = 20;
    private readonly RowAudit _row = new();
    private bool? _result;

    public static GameDirector Director => GameDirector.Instance;
    private static bool TakesTaps => Director is { LevelLoaded: true, HasAllowLevelInteraction: true };

    /// <summary>Seconds that pass in a frame between taps. Longer frames play the same game in less time.</summary>
    public float FrameTime { get; init; } = HeadlessApp.FrameTime;

    /// <summary>Watches the row of boxes in each frame, which takes a sixth of the time.</summary>
    public bool IsAudited { get; init; } = true;

    /// <summary>Opens the game scene at a player level, and waits until the board can be tapped and the boxes stand.</summary>
    public void Open(int level)
    {
        GameScenes.Define();
        DataManager.Instance.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        app.Step();
        app.Step();
        // No screen celebrates or offers to go on: the next level may begin at once.
        GameDirector.EventDispatcher.GameResultDisplayed = won => _result = won;
        WaitForBoard();
    }

    /// <summary>Until the board can be tapped and the row of boxes stands.</summary>
    public void WaitForBoard() => WaitUntil(static () => TakesTaps && !Director.BoxesContainer.IsAnimating);

    /// <summary>From the scene's second level on, taps count while the boxes still come in.</summary>
    public void WaitForTaps() => WaitUntil(static () => TakesTaps);

    private void WaitUntil(Func<bool> isReady)
    {
        for (var end = Time.RealNow + LongestStandstill; !isReady(); Wait())
            if (Time.RealNow > end) throw new TimeoutException("Waited for the board");
    }

    /// <summary>A frame without a choice. The first level's lesson goes on at any tap; popups about something new are for people.</summary>
    private void Wait()
    {
        if (Director is { IsGameEnded: false, LevelLoaded: true }) Director.MainScreen.PopAllPanels();
        if (Director.LevelLoaded && !Director.HasAllowLevelInteraction && Director.Tutorial.IsAlive()) app.Tap(Vector2.One);
        else app.Step(FrameTime);
    }

    /// <summary>
    /// Plays the running level to its end: as a kind of player would, or without a habit by <see cref="QuickPlay"/>. Throws when the
    /// row of boxes falls into disorder.
    /// </summary>
    public LevelResult Play(PlayerHabit? habit = null)
    {
        _result = null;
        var taps = 0;
        List<int> stretches = [0];
        var decisive = new HashSet<string>();
        var fullest = 0;
        var isDigging = false;
        var dilemmas = 0;
        var openGrills = new List<int>();
        var firstOrder = 0;
        var cloths = CountCloths();
        var start = Time.Now;
        var lastTap = Time.Now;
        while (_result == null)
        {
            if (Time.Now - start > LongestLevel) return Result(false, "too long") with { IsOver = false };
            if (Time.Now - lastTap > LongestStandstill) return Result(false, "stuck") with { IsOver = false };
            if (Director.IsReadyForTap
                && (habit == null ? Director.ChooseItemToTap() : habit.Choose((float)(Time.Now - lastTap))) is { } item)
            {
                var isDig = !PlayerHabit.IsWanted(item);
                var isDilemma = isDig && !isDigging && Dilemma.IsThere();
                var kept = isDig ? LevelMechanics.KeepingBack(Director).ToList() : [];
                var open = Director.EntitiesManager.Shelves.Count(static grill => grill is { IsEmpty: false, IsLocked: false });
                var isWaiting = cloths > 0 && CountCloths() == cloths;
                app.Tap(item, allowOthers: true);
                // The dock's edge still lay over a travelling food: it is tapped again as soon as it has come out.
                if (item.State == eScrewState.InShelf) continue;
                if (isDig) stretches.Add(0);
                else stretches[^1]++;
                isDigging = isDig;
                if (isDilemma) dilemmas++;
                decisive.UnionWith(kept);
                openGrills.Add(open);
                if (isWaiting) firstOrder++;
                taps++;
                lastTap = Time.Now;
            }
            else Wait();
            if (IsAudited) _row.Check();
            fullest = Math.Max(fullest, Director.CacheHoles.OccupiedHolesCount);
        }
        return Result(_result.Value, _result.Value ? "" : $"tray full at {Director.GameDifficultyManager.LevelProgress:0}%");

        LevelResult Result(bool won, string reason) =>
            new(won, taps, (float)(Time.Now - start), fullest, reason)
            {
                Stretches = stretches,
                Dilemmas = dilemmas,
                Decisive = decisive,
                OpenGrills = openGrills,
                FirstOrder = firstOrder,
            };

        static int CountCloths() => Director.EntitiesManager.OrderedDirariIDs.Count;
    }
}
