namespace Runtime.Gameplay;

// The tray's side of the shopping cart: a small cart sweeps along the holes and throws their food into the parked one.
public sealed partial class CacheHoles
{
    private const int RestAfterContinueBox = 1000;
    private const float RowSweepTime = 1, BeltSweepTime = 1.2f;
    private static readonly PerRun<bool> s_isShoppingCartReady = new();

    /// <summary>The cart has rolled in and is open.</summary>
    public static bool IsShoppingCartReady
    {
        get => s_isShoppingCartReady.Value;
        internal set => s_isShoppingCartReady.Value = value;
    }

    public required ShoppingCart Cart { get; init; }
    public required SceneObject ShoppingCartMoveVisual { get; init; }
    /// <summary>Where the sweep along the plain row begins, in the world.</summary>
    public required Vector3 ShoppingCartStartPoint { get; init; }

    /// <summary>So much more lies in the tray than may stay there after a continue.</summary>
    public int Surplus => OccupiedHolesCount - DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Kept;

    /// <summary>A continue brings one more box; of what that leaves in the tray, the cart takes all but a few.</summary>
    public async Task HandleLevelContinueBoxTrayType()
    {
        var director = GameDirector.Instance;
        var token = GameFlowCancellationToken;
        using var hold = director.HoldInteraction();
        director.BoxesContainer.AddMoreBox();
        await Frames.Milliseconds(RestAfterContinueBox, token);
        await director.WaitForRest(token, needsGrills: false);
        if (Surplus > 0) await HandleShoppingCartBoosterTriggered(Surplus);
    }

    /// <summary>
    /// The cart takes so many items, from the last hole backwards; 0 or less takes all. Ends when they lie in it. False when boxes have
    /// fetched them all before.
    /// </summary>
    public async Task<bool> HandleShoppingCartBoosterTriggered(int itemAmount)
    {
        if (IsCacheEmpty()) return false;
        var director = GameDirector.Instance;
        var token = GameFlowCancellationToken;
        using var hold = director.HoldInteraction();
        await director.WaitForRest(token, needsGrills: false);
        var affected = Enumerable.Reverse(ItemsInCache).Take(itemAmount > 0 ? itemAmount : int.MaxValue).ToList();
        if (affected.Count == 0) return false;

        IsAnimating = true;
        try
        {
            var wasReady = IsShoppingCartReady;
            Cart.BeginLoading(affected.Count);
            var sent = wasReady ? await Task.WhenAll(affected.ConvertAll(SendToCart))
                : IsOnBelt ? await AnimateShoppingCartSweepSpline(affected)
                : await AnimateShoppingCartSweepHorizontal(affected);
            return sent.Contains(true);
        }
        finally
        {
            if (!token.IsCancellationRequested) // else the level's disposal has reset all this
            {
                IsAnimating = false;
                EndSweep();
                Cart.EndLoading();
            }
        }
    }

    private Task<bool[]> AnimateShoppingCartSweepHorizontal(List<GoodsItem> affectedItems)
    {
        var figure = ShoppingCartMoveVisual.Transform;
        var end = ShoppingCartStartPoint with { X = Cart.Transform.Position.X };
        return Sweep(affectedItems, RowSweepTime, Move, HasPassed);

        void Move(float share) => figure.Position = Vector3.Lerp(ShoppingCartStartPoint, end, share);
        bool HasPassed(GoodsItem item) => item.Position.X < figure.Position.X;
    }

    /// <summary>The belt stops, and the figure runs along it against its direction.</summary>
    private Task<bool[]> AnimateShoppingCartSweepSpline(List<GoodsItem> affectedItems)
    {
        _isConveyorPaused = true;
        var figure = ShoppingCartMoveVisual.Transform;
        var belt = CurrentBelt!;
        var places = affectedItems.ToDictionary(static item => item, item => ShareOf(HoleIndexOf(item), _activeHoleAmount));
        var place = 1f;
        return Sweep(affectedItems, BeltSweepTime, Move, HasPassed);

        void Move(float share)
        {
            place = MathF.Min(1 - share, .999f); // at 1 an open belt begins again
            figure.Position = belt.PointAt(place);
            figure.LocalScale = new(belt.DirectionAt(place).X > 0 ? -1 : 1, 1, 1);
        }

        bool HasPassed(GoodsItem item) => place <= places[item];
    }

    /// <summary>Tells of each item whether it was sent.</summary>
    private async Task<bool[]> Sweep(List<GoodsItem> items, float seconds, Action<float> move, Predicate<GoodsItem> hasPassed)
    {
        var waiting = items.ToList();
        var flights = new List<Task<bool>>();
        ShoppingCartMoveVisual.Transform.LocalScale = Vector3.One;
        move(0);
        ShoppingCartMoveVisual.SetActive(true);
        await Tween.Share(seconds, Step).SetEase(Ease.Linear).SetTarget(ShoppingCartMoveVisual).Wait(GameFlowCancellationToken);
        flights.AddRange(waiting.ConvertAll(SendToCart));
        ShoppingCartMoveVisual.SetActive(false);
        BoardEffects.Play(BoardEffects.Farewell, ShoppingCartMoveVisual.Transform.Position);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_exit);
        return await Task.WhenAll(flights);

        void Step(float share)
        {
            move(share);
            foreach (var item in waiting.FindAll(hasPassed))
            {
                waiting.Remove(item);
                flights.Add(SendToCart(item));
            }
        }
    }

    /// <summary>Leaves an item alone that no longer rests in the tray: a new box may have called it during the sweep.</summary>
    private async Task<bool> SendToCart(GoodsItem item)
    {
        if (HoleIndexOf(item) < 0) return false;
        await item.MoveToShoppingCartAsync(Cart.NextFreeHole);
        return true;
    }

    private int HoleIndexOf(GoodsItem item) => Array.FindIndex(_holes, hole => hole.LinkingItem == item);

    private void EndSweep()
    {
        Tween.KillAll(ShoppingCartMoveVisual);
        ShoppingCartMoveVisual.SetActive(false);
        _isConveyorPaused = false;
    }
}
