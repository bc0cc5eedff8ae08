using Engine;
using Vantle.UI;

namespace Desktop.Services;

/// <summary>
/// Pauses the game and blocks the back key until it is disposed, as an ad or the store does on a phone. While several hold the game, it
/// goes on after the last.
/// </summary>
internal sealed class StillGame : IDisposable
{
    private static readonly PerRun<HashSet<StillGame>> s_holders = new(static () => []);
    private static readonly PerRun<(float TimeScale, PanelRoot[] Silenced)> s_before = new();

    public StillGame()
    {
        if (s_holders.Value.Count == 0) s_before.Value = (Time.Scale, [.. Scenes.FindAll<PanelRoot>().Where(static r => r.answersBackKey)]);
        s_holders.Value.Add(this);
        Time.Scale = 0;
        foreach (var root in s_before.Value.Silenced) root.answersBackKey = false;
    }

    public void Dispose()
    {
        if (!s_holders.Value.Remove(this) || s_holders.Value.Count > 0) return;
        Time.Scale = s_before.Value.TimeScale;
        foreach (var root in s_before.Value.Silenced) root.answersBackKey = true;
    }
}
