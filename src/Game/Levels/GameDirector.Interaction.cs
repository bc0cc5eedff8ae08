namespace Runtime.Gameplay.Manager;

// Where the level stands, whether the player may act, and whether the board is still.
public sealed partial class GameDirector
{
    private readonly List<Hold> _holds = [];

    public LevelPhase Phase { get; private set; }
    /// <summary>The level has been built and begun.</summary>
    public bool LevelLoaded => Phase != LevelPhase.Building;
    /// <summary>The level is decided: nothing can lose it now.</summary>
    public bool IsGameEnded => Phase is not (LevelPhase.Building or LevelPhase.Playing);

    /// <summary>
    /// Everything that answers to the player asks this: food, boosters, offers on the board, the pause button. It is true while the
    /// level is played, nobody holds the interaction, and no panel is open or waits.
    /// </summary>
    public bool MayPlayerAct =>
        Phase is LevelPhase.Playing or LevelPhase.Continuing && HasAllowLevelInteraction && !MainScreen.IsBusy(true);

    /// <summary>
    /// Entrances and lessons set it to keep the player waiting. It reads false while anybody holds the interaction, whatever it was
    /// set to. Whoever wants to know whether the player may act asks <see cref="MayPlayerAct"/>.
    /// </summary>
    public bool HasAllowLevelInteraction
    {
        get => field && _holds.Count == 0 && Phase is not (LevelPhase.Building or LevelPhase.Left);
        set;
    }

    /// <summary>
    /// Refuses taps until the result is disposed or the level ends. Shows that overlap each take their own, so that the first to
    /// end does not give the taps back under the others.
    /// </summary>
    public IDisposable HoldInteraction()
    {
        var hold = new Hold(this);
        _holds.Add(hold);
        return hold;
    }

    /// <summary>Ends in a moment in which nothing moves and no other booster works on the board.</summary>
    public async Task WaitForRest(CancellationToken token)
    {
        while (IsAnimationInProgress || CacheHoles.IsAnimating || GameDifficultyManager.IsChangingFood) await Frames.Next(token);
        token.ThrowIfCancellationRequested();
    }

    private sealed class Hold(GameDirector director) : IDisposable
    {
        public void Dispose() => director._holds.Remove(this);
    }
}
