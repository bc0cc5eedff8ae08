namespace Runtime.Gameplay.Manager;

// May something happen on the board? MayPlayerAct answers for all that the player taps. It follows from these, and each has its setters:
//
//   Phase                      TryEnter alone. IsGameEnded and LevelLoaded only read it.
//   HasAllowLevelInteraction   the start of a level, and the first level's lesson
//   HoldInteraction            every show, for as long as it lasts
//   IsBoosterBeingUsed         RunSequence alone, which also holds the interaction. Ask it about what moves without the player:
//                              travelling shelves, and the test for a lost level.
public sealed partial class GameDirector
{
    private readonly List<Hold> _holds = [];

    /// <summary>
    /// Everything that answers to the player asks this: food, boosters, offers on the board, the pause button. It is true while the
    /// level is played, nobody holds the interaction, and no panel is open or waits.
    /// </summary>
    public bool MayPlayerAct =>
        Phase is LevelPhase.Playing or LevelPhase.Continuing && HasAllowLevelInteraction && !MainScreen.IsBusy(true);

    /// <summary>A tap on food would be taken now, and the boxes stand still for it.</summary>
    public bool IsReadyForTap => MayPlayerAct && !BoxesContainer.IsAnimating && !CacheHoles.IsFullHoleOccupied;

    /// <summary>No popup is seen or waits, and no show is played: a lesson may take the board.</summary>
    public bool IsBoardFree => _holds.Count == 0 && !MainScreen.IsBusy(true) && !MainScreen.ShowsPopup;

    public LevelPhase Phase { get; private set; }
    /// <summary>The level has been built and begun.</summary>
    public bool LevelLoaded => Phase != LevelPhase.Building;
    /// <summary>The level is decided: nothing can lose it now.</summary>
    public bool IsGameEnded => Phase is not (LevelPhase.Building or LevelPhase.Playing);

    /// <summary>
    /// Enters a phase if the present one leads there. The phase changes nowhere else, so each step of a level is taken once, however
    /// often it is asked for.
    /// </summary>
    /// <remarks>
    /// A lost level can still be emptied and won. Developers lose levels at any moment, and a booster that was at work may then clear the
    /// last shelves: a continue would find nothing left to play.
    /// </remarks>
    private bool TryEnter(LevelPhase next)
    {
        var leadsThere = next switch
        {
            LevelPhase.Building => true,
            LevelPhase.Playing => Phase is LevelPhase.Building or LevelPhase.Continuing,
            LevelPhase.Emptied => Phase is not (LevelPhase.Emptied or LevelPhase.Won or LevelPhase.Left),
            LevelPhase.Lost => Phase is LevelPhase.Building or LevelPhase.Playing,
            LevelPhase.Continuing => Phase is LevelPhase.Lost,
            LevelPhase.Won => Phase is not (LevelPhase.Won or LevelPhase.Left),
            LevelPhase.Left => Phase is not LevelPhase.Left,
        };
        if (leadsThere) Phase = next;
        return leadsThere;
    }

    /// <summary>
    /// The board is open to the player. It reads false while anybody holds the interaction, whatever it was set to.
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

    /// <summary>A booster or power-up is on its way: the level cannot be lost, and travelling shelves stand.</summary>
    public bool IsBoosterBeingUsed { get; set; }

    public bool IsAnimationInProgress => AnimatingSystem.IsAnimating();

    /// <summary>Ends in a moment in which nothing moves, no lock opens and no other booster works on the board.</summary>
    /// <param name="token">Ends the wait with the level.</param>
    /// <param name="needsGrills">False for what takes food from the tray alone: a lock that opens does not hold it up.</param>
    public async Task WaitForRest(CancellationToken token, bool needsGrills = true)
    {
        while (IsAnimationInProgress || CacheHoles.IsAnimating || GameDifficultyManager.IsChangingFood
            || (needsGrills && EntitiesManager.Shelves.Exists(static shelf => shelf is NormalShelf { IsOpening: true })))
            await Frames.Next(token);
        token.ThrowIfCancellationRequested();
    }

    private sealed class Hold(GameDirector director) : IDisposable
    {
        public void Dispose() => director._holds.Remove(this);
    }
}
