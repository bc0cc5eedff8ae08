namespace Runtime.Gameplay.Manager;

/// <summary>Boxes that close in quick succession build a combo. The higher it is, the sooner it runs out.</summary>
public sealed class Combo(GameDirector director)
{
    private const int EasySteps = 5;

    private static DataManager Data => DataManager.Instance;
    private static bool IsV2 => Data.RemoteConfig.enable_combo_v2;

    /// <summary>Zero when there is none.</summary>
    public int Number { get; private set; }
    /// <summary>Cancelled when the next box closes before the combo has run out.</summary>
    public CancellationTokenSource Decay { get; private set; } = new();

    /// <summary>Seconds until the combo is lost.</summary>
    public float DecayDuration
    {
        get
        {
            var n = Number;
            if (n <= EasySteps) return 11 - n;
            if (IsV2) return (float)(5 * Math.Pow(.98, n - 6));
            var seconds = 6f;
            for (; n > EasySteps; n--) seconds *= .85f;
            return seconds;
        }
    }

    /// <summary>Stars that one box earns now.</summary>
    public int StarsForBox
    {
        get
        {
            var n = Number;
            if (IsV2) return Math.Clamp(n, 0, 9);
            if (n <= EasySteps) return n;
            var stars = EasySteps;
            for (; n > EasySteps; n--) stars = (int)MathF.Round(stars * 1.15f, MidpointRounding.ToEven);
            return stars;
        }
    }

    public void ListenTo(GameEventDispatcher hub)
    {
        hub.GameActionProceeded += OnGameActionProceededComboSystem;
        hub.BoxCompleted += _ => Raise();
    }

    /// <summary>One more box has closed.</summary>
    public void Raise()
    {
        Number++;
        if (Data.IsStarChestUnlocked) DataManager.Transitioned.StarsEarnedInCurrentLevel += StarsForBox;
        RestartDecay();
        RunResetComboAfterDelayAsync(Decay.Token).Forget();
        director.MainScreen.ComboDisplay.UpdateCombo();
    }

    private void RestartDecay()
    {
        Decay.Cancel();
        Decay.Dispose();
        Decay = new();
    }

    private async Task RunResetComboAfterDelayAsync(CancellationToken token)
    {
        await Frames.Seconds(DecayDuration, token);
        Number = 0;
    }

    private void OnGameActionProceededComboSystem(GameActionType action)
    {
        if (action != GameActionType.LevelStarted) return;
        Number = 0;
        RestartDecay();
        director.MainScreen.ComboDisplay.UpdateCombo();
    }
}
