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
    private static readonly PerRun<PanelRoot[]> s_silenced = new();

    private readonly TimeStop _stop = new();

    public StillGame()
    {
        if (s_holders.Value.Count == 0) s_silenced.Value = [.. Scenes.FindAll<PanelRoot>().Where(static root => root.answersBackKey)];
        s_holders.Value.Add(this);
        foreach (var root in s_silenced.Value) root.answersBackKey = false;
    }

    public void Dispose()
    {
        _stop.Dispose();
        if (!s_holders.Value.Remove(this) || s_holders.Value.Count > 0) return;
        foreach (var root in s_silenced.Value) root.answersBackKey = true;
    }
}
