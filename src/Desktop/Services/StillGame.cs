using Engine;
using Vantle.UI;

namespace Desktop.Services;

/// <summary>Pauses the game and blocks the back key until it is disposed, as an ad or the store does on a phone.</summary>
internal sealed class StillGame : IDisposable
{
    private readonly float _timeScale = Time.Scale;
    private readonly PanelRoot[] _silenced = [.. Scenes.FindAll<PanelRoot>().Where(static r => r.answersBackKey)];

    public StillGame()
    {
        Time.Scale = 0;
        foreach (var root in _silenced) root.answersBackKey = false;
    }

    public void Dispose()
    {
        Time.Scale = _timeScale;
        foreach (var root in _silenced) root.answersBackKey = true;
    }
}
