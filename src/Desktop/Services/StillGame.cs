using Engine;
using Vantle.UI;

namespace Desktop.Services;

/// <summary>
/// As long as it lives, the game stands still and hears no back key: as on a phone, where ads and the store are programs of
/// their own.
/// </summary>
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
