using Runtime.Gameplay.Manager;

namespace Runtime;

/// <summary>Writes over the running level what the difficulty system thinks.</summary>
public sealed class LiveStatsDisplay : Component
{
    private readonly Label _text = Ui.Text("", 30, TextStyle.Badge);

    public static LiveStatsDisplay Build()
    {
        var display = new LiveStatsDisplay();
        (display._text.Align, display._text.VerticalAlign) = (TextAlign.Left, VerticalAlign.Top);
        Ui.Box("Stats").Off().With(display, new Image { Color = "#00000066", CatchesPointer = false }, display._text.Fill(24));
        return display;
    }

    public void ToggleDisplayStats() => Owner.SetActive(!Owner.ActiveSelf);

    protected override void OnFrame() =>
        _text.Text = GameDirector.Instance.IsAlive() && GameDirector.Instance.LevelLoaded ? GameDirector.Instance.GameDifficultyManager.StatsString : "";
}
