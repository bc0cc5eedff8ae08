namespace Runtime.Gameplay;

/// <summary>A piece of the board that comes from a pool and goes back to it.</summary>
public abstract class DisposableEntity : Component
{
    private CancellationTokenSource? _life;

    /// <summary>Cancelled when the piece returns to its pool, so that work begun in one level does not act in the next.</summary>
    protected CancellationToken Life => (_life ??= new()).Token;

    public abstract void Dispose();

    protected void EndLife()
    {
        var life = _life;
        _life = null;
        life?.Cancel();
        life?.Dispose();
    }
}
