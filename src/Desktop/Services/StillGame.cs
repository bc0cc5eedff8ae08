using Engine;
using Vantle.UI;

namespace Desktop.Services;

/// <summary>
/// Pauses the game and blocks the back key until it is disposed, as an ad or the store does on a phone. While several hold the game, it
/// goes on after the last.
/// </summary>
internal sealed class StillGame : IDisposable
{
    private readonly TimeStop _time = new();
    private readonly BackKeyStop _backKey = new();

    public void Dispose()
    {
        _time.Dispose();
        _backKey.Dispose();
    }
}
