/*
 * Counts boxes closed in quick succession and turns the count into stars and a shrinking time
 * limit. Each completed box raises the count, books its stars, and swaps the cancellation source
 * so that the wait begun by the box before is dropped and a new one starts. A wait that runs out
 * sets the count to zero, as does the start of a level.
 */
namespace Runtime.Gameplay.Manager;

/// <summary>Boxes that close in quick succession build a combo. The higher it is, the sooner it runs out.</summary>
public sealed partial class GameDirector
{
    private const int EasySteps = 5;

    public int CurrentComboNumber { get; private set; }
    /// <summary>Cancelled when the next box closes before the combo has run out.</summary>
    public CancellationTokenSource ComboCancellationTokenSource { get; private set; } = new();

    private static bool IsComboV2 => DataManager.Instance.RemoteConfig.enable_combo_v2;

    /// <summary>Seconds until the combo is lost.</summary>
    public float CurrentComboDecayDuration
    {
        get
        {
            var n = CurrentComboNumber;
            if (n <= EasySteps) return 11 - n;
            // Combo 6 lasts 5 seconds and combo 7 lasts 4.9; without V2 they last 5.1 and about
            // 4.3.
            if (IsComboV2) return (float)(5 * Math.Pow(.98, n - 6));
            var seconds = 6f;
            for (; n > EasySteps; n--) seconds *= .85f;
            return seconds;
        }
    }

    /// <summary>Stars that one box earns at this combo.</summary>
    public int CurrentStarEarned
    {
        get
        {
            var n = CurrentComboNumber;
            if (IsComboV2) return Math.Clamp(n, 0, 9);
            if (n <= EasySteps) return n;
            var stars = EasySteps;
            // Rounded at each step, not once at the end: 5 gives 5.75, so 6 stars at combo 6, then
            // 6.9, so 7 at combo 7.
            for (; n > EasySteps; n--) stars = (int)MathF.Round(stars * 1.15f, MidpointRounding.ToEven);
            return stars;
        }
    }

    /// <summary>
    /// Must run after RegisterEvents, which puts a new hub in place; handlers added before that
    /// stay on the old one.
    /// </summary>
    private void PartialInitializeComboSystem()
    {
        EventDispatcher.GameActionProceeded += OnGameActionProceededComboSystem;
        EventDispatcher.BoxCompleted += AddComboPoint;
    }

    public void AddComboPoint(int dirariType)
    {
        CurrentComboNumber++;
        if (DataManager.Instance.IsStarChestUnlocked) DataManager.Transitioned.StarsEarnedInCurrentLevel += CurrentStarEarned;
        // The swap comes before the token is read below, or the new wait would be cancelled along
        // with the old one.
        RestartComboTimer();
        RunResetComboAfterDelayAsync(ComboCancellationTokenSource.Token).Forget();
        MainScreen.ComboDisplay.UpdateCombo();
    }

    private void RestartComboTimer()
    {
        ComboCancellationTokenSource.Cancel();
        ComboCancellationTokenSource.Dispose();
        ComboCancellationTokenSource = new();
    }

    private async Task RunResetComboAfterDelayAsync(CancellationToken token)
    {
        // The duration is read once, after the count went up. A cancelled wait has to throw here,
        // or it would wipe out the combo that replaced it.
        await Frames.Seconds(CurrentComboDecayDuration, token);
        CurrentComboNumber = 0;
    }

    private void OnGameActionProceededComboSystem(GameActionType levelActionType)
    {
        if (levelActionType != GameActionType.LevelStarted) return;
        CurrentComboNumber = 0;
        // Drops a wait left from before, which could otherwise end this level's first combo early.
        RestartComboTimer();
        MainScreen.ComboDisplay.UpdateCombo();
    }
}
