namespace Runtime.Gameplay;

/// <summary>Base of the grids that place their active children: at once, smoothly, or as the entrance of a level.</summary>
public abstract class ChildGrid : Component, IGameplayLayout
{
    private const float EntranceDistance = 15, EntranceTime = .3f, ClosingTime = .2f;

    private Sequence? _closingUp;

    protected List<SceneObject> Placed => [.. Owner.Children.Where(static c => c is { ActiveSelf: true, IsDestroyed: false })];

    /// <summary>The local position of one of so many children.</summary>
    protected abstract Vector3 PlaceOf(int index, int count);

    /// <summary>Where one more child would stand beside the others.</summary>
    public abstract Vector2 GetNextPosition();
    public Vector2 GetNextWorldPosition() => Transform.ToWorld(GetNextPosition().WithZ()).XY();

    public abstract Sequence SetSpaceAndRepositionSmooth(float newSpaceX);
    public abstract Task SetSpaceAndPlayStartLevelAnimation(float newSpaceX, CancellationToken token);

    public void RepositionNow()
    {
        var placed = Placed;
        for (var i = 0; i < placed.Count; i++) placed[i].Transform.LocalPosition = PlaceOf(i, placed.Count);
    }

    public Sequence RepositionSmooth()
    {
        _closingUp?.Kill();
        _closingUp = Sequence.Create();
        var placed = Placed;
        for (var i = 0; i < placed.Count; i++)
        {
            // The killed tween may have been a spring on its way back up, so the height is restored too.
            Tween.KillAll(placed[i]);
            _closingUp.Insert(0, placed[i].Transform.TweenLocalMove(PlaceOf(i, placed.Count), ClosingTime));
        }
        return _closingUp;
    }

    /// <summary>The children come in from the right, one after the other.</summary>
    protected async Task PlayEntrance(CancellationToken token)
    {
        RepositionNow();
        await Frames.Count(2, token);
        _closingUp?.Kill();
        var placed = Placed;
        var entrance = Sequence.Create();
        for (var i = 0; i < placed.Count; i++)
        {
            var child = placed[i];
            var place = PlaceOf(i, placed.Count);
            Tween.KillAll(child);
            child.SetActive(false);
            child.Transform.LocalPosition = place with { X = place.X + EntranceDistance };
            var wait = .5f + .05f * i;
            var slide = child.Transform.TweenLocalMoveX(place.X, EntranceTime).SetEase(Ease.OutCubic).OnStart(() => child.SetActive(true));
            // Wide windows show where the children come from, so they grow out of nothing.
            var grow = child.Transform.TweenScale(1, EntranceTime / 2).From(new Vector3(.2f));
            _ = entrance.Insert(wait, slide).Insert(wait, grow);
        }
        await entrance.Wait(token);
    }

    protected override void OnStart() => PlaceSoon().Forget(ToString());

    private async Task PlaceSoon()
    {
        await Frames.Count(2, Owner.DestroyToken);
        if (Enabled) RepositionNow();
    }
}
