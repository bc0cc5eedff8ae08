namespace LiveOps;

/// <summary>What testers can do while the game runs; the README beside this file lists the keys. Players have none of them.</summary>
public sealed class DeveloperTools : Component
{
    private const int Order = 1100;
    private const float ComboTime = 1.5f;

    private static readonly PerRun<bool> s_isOpen = new();

    private readonly DebugPanelInitializer m_console = new();
    private readonly LiveStatsDisplay m_stats = LiveStatsDisplay.Build();
    private readonly KeyComboWatcher m_comboInstantWin, m_comboInstantLose;

    private DeveloperTools()
    {
        m_comboInstantWin = new([Key.W, Key.I, Key.N], ComboTime, DebugOptions.Current.WinLevel);
        m_comboInstantLose = new([Key.L, Key.O, Key.S, Key.E], ComboTime, DebugOptions.Current.LoseLevel);
    }

    /// <summary>True once the developers' tools are open.</summary>
    public static bool IsOpen { get => s_isOpen.Value; private set => s_isOpen.Value = value; }

    /// <summary>Opens the developers' tools until the game is closed.</summary>
    public static void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        var tools = new DeveloperTools();
        Scenes.Kept.Add(Ui.Screen("Developer", Order)
            .With(tools, tools.m_console, new RuntimeScreenshotTaker(), new ScreenshotCapture(), tools.m_stats));
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.F2)) m_stats.ToggleDisplayStats();
        if (m_console.IsShowing || TextField.Focused != null || RuntimeLevelEditor.IsShowing) return;
        m_comboInstantWin.Update();
        m_comboInstantLose.Update();
        if (!Input.AnyKeyWentDown || GameDirector.Current == null) return;
        if (Input.WentDown(Key.Up)) GameDirector.Instance.NextLevel();
        else if (Input.WentDown(Key.Down)) GameDirector.Instance.PreviousLevel();
        else if (Input.IsHeld(Key.Left) && Input.IsHeld(Key.Right)) GameDirector.Instance.ResetLevel();
    }
}

/// <summary>Brings the console with the developers' options: the space bar or F1 opens it, and closes it again.</summary>
public sealed class DebugPanelInitializer : Component
{
    private DebugConsole? _console;

    public bool IsShowing => _console.IsAlive();

    protected override void OnFrame()
    {
        if (!Input.WentDown(Key.F1) && !(Input.WentDown(Key.Space) && TextField.Focused == null)) return;
        if (_console.IsAlive()) _console.Owner.Destroy();
        else Owner.Add(_console = DebugConsole.Build(DebugOptions.Current.Containers));
    }
}

/// <summary>Waits for keys that are typed one after the other, none later than the given seconds after the last.</summary>
public sealed class KeyComboWatcher(IReadOnlyList<Key> sequenceToWatch, float comboTimeout, Action onSuccessCallback)
{
    private readonly IReadOnlyList<Key> m_sequence = sequenceToWatch is { Count: > 0 }
        ? sequenceToWatch
        : throw new ArgumentException("Key sequence cannot be null or empty.", nameof(sequenceToWatch));
    private readonly Action m_onSuccess =
        onSuccessCallback ?? throw new ArgumentNullException(nameof(onSuccessCallback), "A callback action for success must be provided.");
    private int m_currentSequenceIndex;
    private double m_lastKeyPressTime;

    /// <summary>Call it in every frame. It counts seconds of game time.</summary>
    public void Update()
    {
        if (Time.Now - m_lastKeyPressTime > comboTimeout) Reset();
        if (!Input.AnyKeyWentDown) return;
        m_lastKeyPressTime = Time.Now;
        if (!Input.WentDown(m_sequence[m_currentSequenceIndex])) Reset();
        else if (++m_currentSequenceIndex == m_sequence.Count)
        {
            Reset();
            m_onSuccess();
        }
    }

    public void Reset() => m_currentSequenceIndex = 0;
}
