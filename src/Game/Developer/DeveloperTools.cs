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
