namespace Runtime.Gameplay;

/// <summary>
/// Rolls along the tray and takes food out of it. It waits at the end of the tray until boxes have fetched all of it, and
/// rolls away.
/// </summary>
public sealed partial class ShoppingCart : Component
{
    private const float Outside = 14, Parked = 8.3f, RollTime = .95f, LeaveTime = .5f;
    private const int RestBeforeLeaving = 667, Follow = 80;

    private readonly List<Hole> _holes = [];
    private CancellationToken _level;
    /// <summary>It stands at the end of the tray.</summary>
    private bool _isReady;

    /// <summary>Moves when food jumps in or out.</summary>
    public required Transform Body { get; init; }
    public required SceneObject HoleParent { get; init; }

    /// <summary>They grow with the load, and stay.</summary>
    public IReadOnlyList<Hole> Holes => _holes;
    private bool IsEmpty => _holes.TrueForAll(static hole => hole is { MovingItem: null, LinkingItem: null });

    /// <summary>Takes these items: those that it passes on its way in, then the others. Ends when the last lies in the cart.</summary>
    public async Task Fetch(List<GoodsItem> items, CancellationToken level)
    {
        _level = level;
        var flights = new List<Task>();
        if (!_isReady) await RollIn(TakeWhatItPasses);
        foreach (var item in items.ToArray())
        {
            Take(item);
            await Frames.Milliseconds(Follow, level);
        }
        await Task.WhenAll(flights);

        void TakeWhatItPasses()
        {
            foreach (var item in items.ToArray())
                if (item.Position.X < Transform.Position.X) Take(item);
        }

        void Take(GoodsItem item)
        {
            items.Remove(item);
            flights.Add(item.MoveToShoppingCartAsync(NextFreeHole()));
        }
    }

    private async Task RollIn(Action onItsWay)
    {
        Tween.KillAll(Owner);
        Owner.SetActive(true);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_enter);
        Transform.LocalPosition = Transform.LocalPosition with { X = -Outside };
        _ = Transform.TweenScale(1, .2f).From(new Vector3(.2f)); // wide windows show where it comes from
        await Transform.TweenLocalMoveX(Parked, RollTime).SetEase(Ease.InOutSine).OnUpdate(onItsWay).Wait(_level);
        Body.LocalAngle = -10; // it brakes
        _ = Body.TweenLocalRotate(Vector3.Zero, .4f).SetEase(Ease.OutBack);
        _isReady = true;
    }

    private Hole NextFreeHole()
    {
        if (_holes.Find(static hole => hole.IsFree) is { } free) return free;
        var hole = new Hole();
        HoleParent.Add(new SceneObject("Hole " + _holes.Count) { hole }.At(PlaceOf(_holes.Count), ItemScale));
        hole.RegisterOnChange(OnAnyChildHoleChange);
        _holes.Add(hole);
        return hole;
    }

    private void OnAnyChildHoleChange(bool isLinking)
    {
        Tween.KillAll(Body.Owner);
        Body.LocalScale = Vector3.One;
        Body.LocalAngle = 0;
        Body.TweenPunchScale(isLinking ? new(.12f, -.12f, 0) : new(-.12f, .12f, 0), .3f, vibrations: 4);
        if (isLinking) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
        else LeaveWhenEmpty().Forget(ToString());
    }

    private async Task LeaveWhenEmpty()
    {
        if (!IsEmpty) return;
        await Frames.Milliseconds(RestBeforeLeaving, _level);
        if (!_isReady || !IsEmpty) return; // more food has come meanwhile
        _isReady = false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_exit);
        _ = Transform.TweenLocalMoveX(Outside, LeaveTime).SetEase(Ease.InBack).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>The level is taken down.</summary>
    public void End()
    {
        _isReady = false;
        Tween.KillAll(Owner);
        foreach (var hole in _holes) hole.ResetHole();
        Owner.SetActive(false);
    }
}
