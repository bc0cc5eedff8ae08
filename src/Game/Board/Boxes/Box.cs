using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>
/// A box of one colour. When every hole holds an item its lid falls, the items are done, and the box flies away and
/// leaves its slot to the next one.
/// </summary>
public abstract class Box : HoleContainer<BoxHole>
{
    /// <summary>The combo from which the sparkle effect grows no more.</summary>
    private const int MostPraised = 5;
    /// <summary>The longest combo that has a sound of its own.</summary>
    private const int HighestNote = 6;

    /// <summary>The box has flown off.</summary>
    public event Action<Box>? OnBoxCompleted;

    public required Carton Carton { get; init; }
    public BoxAnimation Animation => Carton.Animation;

    /// <summary>The colour id of the items it takes.</summary>
    public int ID { get; private set; }
    /// <summary>True once the box has begun to close.</summary>
    public bool IsCompleted { get; private set; }
    public bool IsAnimating => Animation.IsAnimating;
    public int SlotCount => _holes.Length;
    /// <summary>Holes that food in play fills or will fill. Under a closed lid its food is done, while the box still stands.</summary>
    public int HolesOfFoodInPlay => IsCompleted ? SlotCount - AvailableLinkCount : SlotCount;
    public int AvailableSlotCount => _holes.Count(static hole => hole.IsFree);
    /// <summary>Holes in which nothing lies yet, whether an item is on its way or not.</summary>
    public int AvailableLinkCount => _holes.Count(static hole => !hole.IsLinked);

    protected Sprite? Food => GameDirector.Instance.EntitiesManager.CurrentSpriteConfigDictionary.GetValueOrDefault(ID);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var hole in _holes) hole.TouchedDown += Animation.GiveWay;
    }

    public virtual void InitBox(int color) => SetID(color);

    protected virtual void SetID(int color)
    {
        ID = color;
        Carton.Order(Food, GameDirector.Instance.BoxesContainer.PaintOf(color));
    }

    public void SetPreviewStatus(bool isPreviewing) => Carton.PreviewDarkener.SetActive(isPreviewing);

    /// <summary>Boxes further left lie above those further right.</summary>
    public virtual void InitSortingLayers(int slotId) => Carton.Raise((4 - slotId) * GameConfig.TOTAL_SORTING_LAYERS_IN_A_BOX);

    public Hole? GetFreeHole(int color) => color == ID ? Array.Find(_holes, static hole => hole.IsFree) : null;

    /// <summary>The first boxes of a level come in with their whole row.</summary>
    public void OnLevelStart() => Animation.ResetAnimationState();

    /// <summary>Later ones come in alone, and take items once they stand.</summary>
    public Task Arrive() => Animation.PlayAppear(Life);

    protected override void OnChildHoleChange(bool isLinking) => CheckCompletedBox();

    private void CheckCompletedBox()
    {
        if (!IsCompleted && AvailableLinkCount == 0) CompletedBox().Forget(ToString());
    }

    private async Task CompletedBox()
    {
        IsCompleted = true;
        await Animation.PlayDisappear(OnLidHitBox, Life);
        OnBoxCompleted?.Invoke(this);
        Dispose();
    }

    private void OnLidHitBox()
    {
        GameDirector.EventDispatcher.BoxCompleted?.Invoke(ID);
        foreach (var hole in _holes) hole.LinkingItem?.CompleteItem();
        if (!DataManager.Instance.NoCompliment) SpawnComboText();
    }

    private void SpawnComboText()
    {
        var combo = GameDirector.Instance.CurrentComboNumber;
        if (combo <= 0) return;
        PoolManager.Instance.SpawnBoxComboText(null, Carton.ComboSpawn.Position).PlayCombo(combo);
        for (var i = 1; i < Math.Min(combo, MostPraised); i++) BoardEffects.Play(BoardEffects.Sparkle, Carton.ComboSpawn.Position);
        if (combo == 1) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_complete);
        else AudioPlayer.Instance.PlaySFX("sfx_box_combo" + Math.Min(combo, HighestNote));
    }

    public override void Dispose()
    {
        EndLife();
        base.Dispose();
        Animation.Dispose();
        Tween.KillAll(Owner);
        SetPreviewStatus(false);
        OnBoxCompleted = null;
        IsCompleted = false;
        PoolManager.Instance.Return(Owner);
    }
}

/// <summary>Something with a fixed set of holes below it.</summary>
public abstract class HoleContainer<T> : DisposableEntity where T : Hole
{
    [NotCopied] protected T[] _holes = [];

    protected override void OnCreated()
    {
        _holes = [.. Owner.GetAllInChildren<T>(includeInactive: true)];
        for (var i = 0; i < _holes.Length; i++)
        {
            _holes[i].Name = "Hole " + i;
            _holes[i].RegisterOnChange(OnChildHoleChange);
        }
    }

    /// <summary>An item came to rest in one of the holes, or left it.</summary>
    protected abstract void OnChildHoleChange(bool isLinking);

    public override void Dispose()
    {
        foreach (var hole in _holes) hole.ResetHole();
    }
}
