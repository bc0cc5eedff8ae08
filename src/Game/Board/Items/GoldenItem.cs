namespace Runtime.Gameplay;

/// <summary>A token of the running collection. It has no colour, and flies to its counter instead of a box.</summary>
public sealed class GoldenItem : GoodsItem
{
    /// <summary>Seconds between two glints.</summary>
    private const float GlintGap = .45f;

    private double _nextGlint;

    public required GoldenShine ShineVFX { get; init; }
    /// <summary>Setting it draws the item above a tutorial's dimmer. Only the layer changes.</summary>
    public int SortingOrderTutorial { set => Renderer.SortingLayer = Constant.SORTING_LAYER_TUTORIAL; }

    /// <summary>All food is served, and the level waits for what is golden.</summary>
    private bool IsAwaited => State == eScrewState.InShelf
        && GameDirector.Instance is { LevelLoaded: true, EntitiesManager.GoodsItems.Count: 0 };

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
        if (!director.CacheHoles.IsFullHoleOccupied) CheckMove();
    }

    /// <summary>An awaited item shines more. Where its grill will bring it back into sight, it glints meanwhile.</summary>
    protected override void OnFrame()
    {
        ShineVFX.IsStrong = IsAwaited;
        if (!ShineVFX.IsStrong || Time.Now < _nextGlint || Shelf is not IMovingShelf { ReturnPlace: { } place }) return;
        _nextGlint = Time.Now + GlintGap;
        BoardEffects.Play(BoardEffects.Glint, place);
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

/// <summary>Two sparks that blink before a golden item, and in the front row rays that turn behind it.</summary>
public sealed class GoldenShine : ItemCover
{
    private const float DegreesPerSecond = 30, BlinkRate = 3;
    private const int DegreesBetweenRays = 36;
    private const float StrongRays = 1.35f, StrongSparks = 1.8f, Throb = .15f;

    public required SpriteRenderer Rays { get; init; }
    public required SpriteRenderer[] Sparks { get; init; }
    /// <summary>Makes it hard to overlook.</summary>
    public bool IsStrong { get; set; }

    /// <summary>Adds the shine to the picture of an item.</summary>
    internal static GoldenShine Build(SpriteRenderer token)
    {
        var rays = ArtScale.Stall.Draw("mech-shine", 0, width: 118);
        var shine = new GoldenShine { Food = token, Rays = rays, Sparks = [Spark(), Spark()] };
        token.Owner.Add(new SceneObject("Shine")
        {
            shine,
            new SceneObject("Rays") { shine.Rays },
            new SceneObject("Spark") { shine.Sparks[0] }.At(new(.5f, .5f, 0)),
            new SceneObject("Spark") { shine.Sparks[1] }.At(new(-.5f, -.15f, 0)),
        });
        return shine;

        static SpriteRenderer Spark() => ArtScale.Stall.Draw("spark", 0, width: 30);
    }

    protected override void OnLateFrame()
    {
        Rays.Enabled = Food.SortingOrder == GoodsItem.FrontRowOrder; // further back they would outshine the orders
        Follow(Rays, -2, shade: 0);
        Rays.Transform.LocalScale = new(IsStrong ? StrongRays + Throb * (float)Math.Sin(Time.Now * BlinkRate * 2) : 1);
        Rays.Turn = -((int)(Time.Now * DegreesPerSecond) % DegreesBetweenRays);
        var spark = IsStrong ? StrongSparks : 1;
        for (var i = 0; i < Sparks.Length; i++)
        {
            Follow(Sparks[i], 1, shade: 0);
            Sparks[i].Transform.LocalScale = new(spark * MathF.Max(0, (float)Math.Sin(Time.Now * BlinkRate + i * Math.PI)));
        }
    }
}
