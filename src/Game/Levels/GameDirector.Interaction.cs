namespace Runtime.Gameplay.Manager;

// Whether the player may act, and whether the board is still.
public sealed partial class GameDirector
{
    private readonly List<Hold> _holds = [];

    /// <summary>
    /// The player may tap the board and use boosters. It reads false while anybody holds the interaction, whatever it was set to.
    /// </summary>
    public bool HasAllowLevelInteraction { get => field && _holds.Count == 0; set; }

    /// <summary>
    /// Refuses taps until the result is disposed or the level ends. Shows that overlap each take their own, so that the first to
    /// end does not give the taps back under the others.
    /// </summary>
    public IDisposable HoldInteraction()
    {
        var hold = new Hold(_holds);
        _holds.Add(hold);
        return hold;
    }

    /// <summary>Ends in a moment in which nothing moves and no other booster works on the board.</summary>
    public async Task WaitForRest(CancellationToken token)
    {
        while (IsAnimationInProgress || CacheHoles.IsAnimating || GameDifficultyManager.IsChangingFood) await Frames.Next(token);
        token.ThrowIfCancellationRequested();
    }

    private sealed class Hold(List<Hold> holds) : IDisposable
    {
        public void Dispose() => holds.Remove(this);
    }
}
