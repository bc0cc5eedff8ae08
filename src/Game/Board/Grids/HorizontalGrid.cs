namespace Runtime.Gameplay;

/// <summary>Keeps its active children in a centred row. Its own object stands in the middle of the board.</summary>
public sealed class HorizontalGrid : Component, IGameplayLayout
{
    private const float EntranceDistance = 15, EntranceTime = .3f;

    private Sequence? _closingUp;

    public float space { get; set; } = 1.5f;

    private List<SceneObject> Placed => [.. Owner.Children.Where(static c => c is { ActiveSelf: true, IsDestroyed: false })];

    private float PlaceOf(int index, int count) => Transform.Position.X - space * (count - 1) / 2 + space * index;

    /// <summary>Where one more child would stand beside the others.</summary>
    public Vector2 GetNextPosition() => new(PlaceOf(Placed.Count, Placed.Count), 0);
    public Vector2 GetNextWorldPosition() => Transform.ToWorld(GetNextPosition().WithZ()).XY();

    public void SetSpaceAndRepositionNow(float newSpace)
    {
        space = newSpace;
        RepositionNow();
    }

    public void RepositionNow()
    {
        var placed = Placed;
        for (var i = 0; i < placed.Count; i++) placed[i].Transform.LocalPosition = new(PlaceOf(i, placed.Count), 0, Transform.Position.Z);
    }

    public Sequence RepositionSmooth()
    {
        _closingUp?.Kill();
        var sequence = _closingUp = Sequence.Create();
        var placed = Placed;
        for (var i = 0; i < placed.Count; i++)
        {
            // What is killed here may have been a spring on its way back up.
            Tween.KillAll(placed[i]);
            sequence.Insert(0, placed[i].Transform.TweenLocalMove(new(PlaceOf(i, placed.Count), 0, Transform.Position.Z), .2f));
        }
        return sequence;
    }

    public Sequence SetSpaceAndRepositionSmooth(float newSpaceX)
    {
        space = newSpaceX;
        return RepositionSmooth();
    }

    /// <summary>The children come in from the right, one after the other.</summary>
    public async Task SetSpaceAndPlayStartLevelAnimation(float newSpaceX, CancellationToken token)
    {
        SetSpaceAndRepositionNow(newSpaceX);
        await Frames.Count(2, token);
        _closingUp?.Kill();
        var placed = Placed;
        var entrance = Sequence.Create();
        for (var i = 0; i < placed.Count; i++)
        {
            var child = placed[i];
            var x = PlaceOf(i, placed.Count);
            Tween.KillAll(child);
            child.SetActive(false);
            child.Transform.LocalPosition = child.Transform.LocalPosition with { X = x + EntranceDistance };
            var wait = .5f + .05f * i;
            _ = entrance.Insert(wait,
                child.Transform.TweenLocalMoveX(x, EntranceTime).SetEase(Ease.OutCubic).OnStart(() => child.SetActive(true)))
                // wide windows show where they come from
                .Insert(wait, child.Transform.TweenScale(1, EntranceTime / 2).From(new Vector3(.2f)));
        }
        await entrance.Wait(token);
    }

    protected override void OnStart() => PlaceSoon().Forget(ToString());

    private async Task PlaceSoon()
    {
        await Frames.Count(2, Owner.DestroyToken);
        RepositionNow();
    }
}
