using Runtime.Manager;

namespace Runtime;

/// <summary>Writes over the running level what the difficulty system thinks.</summary>
public sealed class LiveStatsDisplay : Component
{
    /// <summary>Sixty lines fill the screen.</summary>
    private const float FontSize = 39;

    private static readonly PerRun<LiveStatsDisplay?> s_instance = new();

    private readonly Label _text = Ui.Text("", FontSize, TextStyle.Badge);
    private GameDifficultyManager? _difficultyManager;

    /// <summary>Null until the developers' tools are open.</summary>
    public static LiveStatsDisplay? Instance { get => s_instance.Value; private set => s_instance.Value = value; }

    public bool IsDisplaying => Owner.ActiveSelf;

    public static LiveStatsDisplay Build()
    {
        var display = Instance = new LiveStatsDisplay();
        display._text.Align = TextAlign.Left;
        display._text.VerticalAlign = VerticalAlign.Top;
        Ui.Box("Stats").Off().With(display, new Image { Color = "#00000066", CatchesPointer = false }, display._text.Fill(24));
        display.RegisterDifficultyManager(GameDirector.Current?.GameDifficultyManager); // the tools may open in a level
        return display;
    }

    /// <summary>Sets the manager whose figures are shown.</summary>
    public void RegisterDifficultyManager(GameDifficultyManager? manager) => _difficultyManager = manager;

    public void ToggleDisplayStats() => Owner.SetActive(!IsDisplaying);

    protected override void OnFrame() =>
        _text.Text = _difficultyManager.IsAlive() && GameDirector.Current is { LevelLoaded: true } ? _difficultyManager.StatsString : "";
}
