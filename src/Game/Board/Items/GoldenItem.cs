namespace Runtime.Gameplay;

/// <summary>A token of the running collection. It has no colour, and flies to its counter instead of a box.</summary>
public sealed class GoldenItem : GoodsItem
{
    public required GoldenShine ShineVFX { get; init; }
    /// <summary>Setting it draws the item above a tutorial's dimmer. Only the layer changes.</summary>
    public int SortingOrderTutorial { set => Renderer.SortingLayer = Constant.SORTING_LAYER_TUTORIAL; }

    /// <summary>The template that the pool copies.</summary>
    public static new SceneObject Template()
    {
        var picture = BuildPicture();
        var item = new GoldenItem
        {
            Renderer = picture,
            Collider = BuildCollider(),
            iceOnDirari = IceOnDirari.Build(picture),
            foilOnDirari = FoilOnDirari.Build(picture),
            ShineVFX = GoldenShine.Build(picture),
        };
        return new(Constant.ADDRESSABLE_ID_GOLDEN_ITEM) { item, item.Collider, picture.Owner };
    }

    /// <summary>The difficulty system never counts it, and closing boxes mean nothing to it.</summary>
    public override void InitItem()
    {
        GameDirector.Instance.AnimatingSystem.Register(this);
        SetID(-1, generateSpriteImmediately: true);
    }

    public override void SetID(int id, bool generateSpriteImmediately) => base.SetID(-1, generateSpriteImmediately);

    public override void ResetSprite() => Renderer.Sprite = DataManager.Instance.CurrentGoldenItemSprite;

    public override void OnPointerClick(PointerEvent e)
    {
        FinishMoveToFront();
        var director = GameDirector.Instance;
        if (Shelf is { IsLocked: true } || !director.MayPlayerAct) return;
        OnPointerUp(e);
        if (!director.CacheHoles.IsFullHoleOccupied) CheckMove();
    }

    /// <summary>Leaves its shelf. The counter that listens to the hub flies it away and disposes it.</summary>
    public override void CheckMove()
    {
        if (State != eScrewState.InShelf) return;
        FinishMoveToFront();
        SortingOrderTutorial = FlyingOrder;
        ShineVFX.Owner.SetActive(false);
        GameDirector.EventDispatcher.GoldenItemPicked?.Invoke(this);
        State = eScrewState.Moving;
        LeaveShelf();
        Shelf?.ReCheckFrontLayersData();
    }

    public override void Dispose()
    {
        ShineVFX.Owner.SetActive(true);
        base.Dispose();
    }
}
