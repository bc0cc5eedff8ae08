using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>The row of box slots above the board. It keeps them filled for as long as the level needs boxes.</summary>
public sealed partial class BoxesContainer : BaseManager, IAnimate
{
    private const int UsualBoxes = 2, AllSlots = 4;
    private const float WideSpacing = 6.48f;

    private readonly List<BoxSlot> _slots = [];
    private readonly HashSet<BoxSlot> _beingFilled = [];
    private IGameplayLayout _grid = null!;

    static BoxesContainer() => App.Stopped += static () => InitialBoxes = UsualBoxes;

    /// <summary>Slots that are open from the start of a level. Only developers change it.</summary>
    public static int InitialBoxes { get; set => field = Math.Clamp(value, 1, AllSlots); } = UsualBoxes;

    public required BoxSlot SlotTemplate { get; init; }

    /// <summary>The row comes in at the start of a level.</summary>
    public bool IsAnimating { get; private set; }

    private float Spacing => _slots.Count == 2 ? WideSpacing : Constant.HORIZONTAL_GRID_SPACE_NEW_SPRITE_BOX;

    public override void Initialize(CancellationToken cancellationToken)
    {
        base.Initialize(cancellationToken);
        GameDirector.Instance.AnimatingSystem.Register(this);
    }

    /// <summary>A new player has two slots; later two more wait behind a video.</summary>
    public async Task StartSpawnBox(HollberdJamLevelInfo info)
    {
        _grid = Get<HorizontalGrid>()!;
        InstantiateSlots(InitialBoxes, isSlotAds: false);
        if (DataManager.Instance.PlayerData.level >= 2) InstantiateSlots(AllSlots - InitialBoxes, isSlotAds: true);
        _ = _grid.SetSpaceAndRepositionSmooth(Spacing);
        await CheckCreateBox(isStart: true);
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
        await _grid.SetSpaceAndPlayStartLevelAnimation(Spacing, GameFlowCancellationToken);
        await _grid.RepositionSmooth().Wait(GameFlowCancellationToken);
        IsAnimating = false;
    }

    /// <summary>Gives every open, empty slot a new box, one after the other, while items are left that need one.</summary>
    public async Task CheckCreateBox(bool isStart = false, bool isAddingMoreBox = false)
    {
        var difficulty = GameDirector.Instance.GameDifficultyManager;
        if (difficulty.GetHoleNeed() > 0)
        {
            foreach (var slot in _slots.ToArray())
            {
                slot.Owner.SetActive(true);
                // Templates may take a while to load: meanwhile nobody else fills this slot.
                if (!slot.IsUnlocked || !slot.IsFree || !_beingFilled.Add(slot)) continue;
                try { await slot.CreateBox(isStart, isAddingMoreBox); }
                finally { _beingFilled.Remove(slot); }
            }
            await Frames.Count(2, GameFlowCancellationToken);
            difficulty.TerminateIcedItemDeadlockAfterGenBox();
        }
        if (difficulty.ScrewRemaining == 0) CheckRepositionSlot();
    }

    /// <summary>Towards the end of a level empty slots go, and the row closes up.</summary>
    private void CheckRepositionSlot()
    {
        foreach (var slot in _slots)
            if (slot.IsUnlocked) slot.Owner.SetActive(!slot.IsFree);
        if (!ActiveBoxes.Exists(static box => box.IsAnimating)) _grid.SetSpaceAndRepositionSmooth(Spacing);
    }

    /// <summary>Opens the next locked slot; false when none is left.</summary>
    public bool AddMoreBox()
    {
        if (_slots.Find(static slot => !slot.IsUnlocked) is not { } locked) return false;
        locked.UnlockAds();
        return true;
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
        _beingFilled.Clear();
    }
}
