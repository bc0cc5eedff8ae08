namespace Runtime.Gameplay;

/// <summary>The row of box slots above the board. It keeps them filled for as long as the level needs boxes.</summary>
public sealed class BoxesContainer : BaseManager, IAnimate
{
    private const int UsualBoxes = 2, AllSlots = 4;
    private const float WideSpacing = 6.48f;
    private const int RestBetweenPulls = 150;
    private const int RestBeforeJoining = 500;

    private static readonly PerRun<int> s_initialBoxes = new(() => UsualBoxes);
    private static readonly PerRun<bool> s_enablePreviewBox = new();

    private readonly List<BoxSlot> _slots = [];
    private Dictionary<int, string> _paints = [];
    private IGameplayLayout _grid = null!;

    /// <summary>Slots that are open from the start of a level. Only developers change it.</summary>
    public static int InitialBoxes { get => s_initialBoxes.Value; set => s_initialBoxes.Value = Math.Clamp(value, 1, AllSlots); }

    public required BoxSlot SlotTemplate { get; init; }

    /// <summary>The row comes in at the start of a level.</summary>
    public bool IsAnimating { get; private set; }

    private static float GetBoxSpacing(int boxCount) => boxCount == 2 ? WideSpacing : Constant.HORIZONTAL_GRID_SPACE_NEW_SPRITE_BOX;

    public override void Initialize(CancellationToken cancellationToken)
    {
        base.Initialize(cancellationToken);
        GameDirector.Instance.AnimatingSystem.Register(this);
    }

    /// <summary>Makes the slots of a level and their first boxes.</summary>
    public async Task StartSpawnBox(HollberdJamLevelInfo info)
    {
        Get<MatrixGrid>()!.Enabled = info.isHollberdJamLevel;
        Get<HorizontalGrid>()!.Enabled = !info.isHollberdJamLevel;
        _grid = info.isHollberdJamLevel ? Get<MatrixGrid>()! : Get<HorizontalGrid>()!;
        _paints = BoxPaints.Choose(GameDirector.Instance.EntitiesManager.CurrentSpriteConfigDictionary);
        InstantiateSlots_StartLevel();
        _ = _grid.SetSpaceAndRepositionSmooth(GetBoxSpacing(_slots.Count));
        await CheckCreateBox(isStart: true);
        if (EnablePreviewBox && _slots.Count < AllSlots) PreviewBox.CreateSlot();
    }

    /// <summary>A new player has two slots; later two more wait behind a video.</summary>
    private void InstantiateSlots_StartLevel()
    {
        if (_slots.Count > 0)
        {
            Log.Error("Not supposed to happen");
            HandleLevelDisposed();
        }
        InstantiateSlots(InitialBoxes, isSlotAds: false);
        if (DataManager.Instance.PlayerData.level >= 2 && !EnablePreviewBox) InstantiateSlots(AllSlots - InitialBoxes, isSlotAds: true);
    }

    private void InstantiateSlots(int amount, bool isSlotAds)
    {
        for (var i = 0; i < amount; i++)
        {
            var slot = SlotTemplate.Copy(Owner);
            slot.InitSlot(_slots.Count, isSlotAds);
            _slots.Add(slot);
        }
    }

    public override void HandleLevelStarted() => PlayLevelStartBoxAnimation().Forget(ToString());

    private async Task PlayLevelStartBoxAnimation()
    {
        IsAnimating = true;
        await _grid.SetSpaceAndPlayStartLevelAnimation(GetBoxSpacing(_slots.Count), GameFlowCancellationToken);
        await _grid.RepositionSmooth().Wait(GameFlowCancellationToken);
        IsAnimating = false;
        CheckRepositionSlot();
        await GameDirector.Instance.CacheHoles.HandleOnNewBoxAppear(); // food that was tapped meanwhile found no hole here
    }

    /// <summary>Gives every open, empty slot a new box, one after the other, while items are left that need one.</summary>
    public async Task CheckCreateBox(bool isStart = false, bool isAddingMoreBox = false)
    {
        var token = GameFlowCancellationToken;
        var difficulty = GameDirector.Instance.GameDifficultyManager;
        if (difficulty.GetHoleNeed() > 0 || PreviewBox.HasBoxToGive)
        {
            foreach (var slot in _slots.ToArray())
            {
                // A box is sized by the food that has no hole yet. That count is wrong while a chosen box is not in its slot.
                while (IsBoxOnItsWay || difficulty.IsChangingFood) await Frames.Next(token);
                token.ThrowIfCancellationRequested();
                if (!slot.IsUnlocked || !slot.IsFree) continue;
                if (PreviewBox.HasBoxToGive && PreviewBox.DetachCurrentBox() is { } next) await slot.ReceiveExternalBox(next);
                else await slot.CreateBox(isStart, isAddingMoreBox);
            }
        }
        await Frames.Count(2, token);
        difficulty.TerminateIcedItemDeadlockAfterGenBox(); // also without a new box: the last ones may all wait for ice
        CheckRepositionSlot();
    }

    /// <summary>A box has left its slot.</summary>
    public void OnBoxCompleted(Box box) => CheckCreateBox().Forget(ToString());

    /// <summary>When all food is in play, open slots without a box go, and the row closes up once its boxes rest. Offers stay.</summary>
    private void CheckRepositionSlot()
    {
        if (IsAnimating || GameDirector.Instance.GameDifficultyManager.ScrewRemaining > 0) return;
        var done = _slots.FindAll(static slot => slot is { Owner.ActiveSelf: true, IsUnlocked: true, IsFree: true, IsAnimating: false });
        foreach (var slot in done) slot.Owner.SetActive(false);
        if (done.Count > 0) CloseUp().Forget(ToString());
    }

    private async Task CloseUp()
    {
        await Frames.Until(() => !IsBoxesAnimating, GameFlowCancellationToken);
        _ = _grid.SetSpaceAndRepositionSmooth(GetBoxSpacing(_slots.Count));
    }

    /// <summary>A slot that had gone gets a box after all. It needs its room at once, or the box would stand on another.</summary>
    public void BringBack(BoxSlot slot)
    {
        if (IsAnimating || slot.Owner.ActiveSelf) return; // the entrance shows one after the other
        slot.Owner.SetActive(true);
        _ = _grid.SetSpaceAndRepositionSmooth(GetBoxSpacing(_slots.Count));
    }

    /// <summary>Opens the next locked slot; false when none is left.</summary>
    public bool AddMoreBox()
    {
        if (NextLockedSlot is not { } locked) return false;
        locked.UnlockAds();
        return true;
    }

    /// <summary>A slot has been opened.</summary>
    public void OnUnlockAds(Func<bool>? waitUntilFunc)
    {
        if (PreviewBox.CurrentSlot is { IsUnlocked: true }) TakeInPreviewSlot(waitUntilFunc).Forget(ToString());
        else CheckCreateBox(isAddingMoreBox: true).Forget(ToString());
    }

    public override void HandleLevelDisposed()
    {
        IsAnimating = false;
        foreach (var slot in _slots)
        {
            slot.ResetSlot();
            slot.Owner.Destroy();
        }
        _slots.Clear();
        PreviewBox.HandleLevelDisposed();
    }

    /// <summary>
    /// The magnet booster: fills the box that is hardest to fill with the items that are easiest to reach. False when it has pulled
    /// nothing.
    /// </summary>
    public async Task<bool> HandleMagnetBoosterTriggered()
    {
        var director = GameDirector.Instance;
        var difficulty = director.GameDifficultyManager;
        var token = GameFlowCancellationToken;
        using var hold = director.HoldInteraction();
        await director.WaitForRest(token);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);
        if (ActualPlayingBoxes.MaxBy(box => difficulty.GetColorMaxPoint(box.ID)) is not { } target) return false;

        var shelves = new List<Shelf>();
        var items = difficulty.GetActiveItemsInShelfWithColor(target.ID).OrderBy(static item => item.DirariPoint);
        foreach (var item in items.Take(target.AvailableSlotCount).ToList())
        {
            if (target.GetFreeHole(item.ID) == null) break; // the cart has handed food over meanwhile
            var shelf = item.Shelf!;
            if (!shelves.Contains(shelf)) shelves.Add(shelf);
            shelf.PrepareItemForDeparture(item);
            BoardEffects.Play(BoardEffects.Ring, item.Transform.Position);
            item.ForceMoveBox(target).Forget(item.ToString());
            await Frames.Milliseconds(RestBetweenPulls, token);
        }
        foreach (var shelf in shelves) shelf.OnPostMagnetBoosterUse();
        return shelves.Count > 0;
    }

    /// <summary>Shows the next box beside the row, in place of the locked slots. The game ships without it.</summary>
    public static bool EnablePreviewBox { get => s_enablePreviewBox.Value; set => s_enablePreviewBox.Value = value; }

    public required PreviewBox PreviewBox { get; init; }

    /// <summary>The preview's slot was opened: it becomes the first of the row.</summary>
    private async Task TakeInPreviewSlot(Func<bool>? waitUntilFunc)
    {
        PreviewBox.DropBoxIfStale();
        var slot = PreviewBox.DetachCurrentSlot()!;
        slot.Owner.SetParent(Owner);
        slot.Owner.SetAsFirstSibling();
        _slots.Insert(0, slot);
        for (var i = 0; i < _slots.Count; i++) _slots[i].SetID(i);

        await Frames.Milliseconds(RestBeforeJoining, GameFlowCancellationToken);
        var closingUp = _grid.SetSpaceAndRepositionSmooth(GetBoxSpacing(_slots.Count));
        _ = slot.Transform.TweenScale(1, closingUp.Duration).SetTarget(slot);
        await closingUp.Wait(GameFlowCancellationToken);
        await CheckCreateBox(isAddingMoreBox: true); // it may have come without a box
        await GameDirector.Instance.CacheHoles.HandleOnNewBoxAppear();
        if (_slots.Count >= AllSlots) return;
        if (waitUntilFunc != null) await Frames.Until(waitUntilFunc, GameFlowCancellationToken);
        PreviewBox.CreateSlot();
    }

    /// <summary>Every box in the row, closing ones included.</summary>
    public List<Box> ActiveBoxes => [.. _slots.Select(static slot => slot.Box).OfType<Box>()];
    /// <summary>The boxes that still take items, or will.</summary>
    public List<Box> ActualPlayingBoxes => ActiveBoxes.FindAll(static box => !box.IsCompleted);
    /// <summary>No slot is left to open.</summary>
    public bool IsFullSlot => NextLockedSlot == null;
    /// <summary>An open slot has no box.</summary>
    public bool HasEmptySlot => _slots.Exists(static slot => slot.IsUnlocked && slot.IsFree);
    /// <summary>
    /// One more slot would get its box at once: only then may it be sold. Boxes under a closing lid are about to leave their places to the
    /// next ones.
    /// </summary>
    public bool WouldFillNewSlot =>
        !HasEmptySlot && GameDirector.Instance.GameDifficultyManager.BoxesToCome > ActiveBoxes.Count(static box => box.IsCompleted);
    private BoxSlot? NextLockedSlot => _slots.Find(static slot => !slot.IsUnlocked) ?? PreviewBox.CurrentSlot;
    private bool IsBoxesAnimating => ActiveBoxes.Exists(static box => box.IsAnimating);
    private bool IsBoxOnItsWay => _slots.Exists(static slot => slot.IsAnimating);

    /// <summary>Moves that the nearest box still asks for.</summary>
    public int RequiredMovesToCompleteAnyBox => ActualPlayingBoxes
        .Select(static box => GameDirector.Instance.GameDifficultyManager.ComputeDirariTypePoint(box.ID, box.AvailableSlotCount))
        .DefaultIfEmpty().Min();

    /// <summary>The paint that boxes of this colour id have in the running level.</summary>
    public string PaintOf(int color) => _paints.GetValueOrDefault(color, BoxPaints.Usual);

    /// <summary>Where an item of this colour can go now. Boxes that arrive or close take nothing.</summary>
    public Hole? GetFreeHole(int color)
    {
        foreach (var slot in _slots)
            if (slot.Box is { IsAnimating: false } box && box.GetFreeHole(color) is { } hole) return hole;
        return null;
    }
}
