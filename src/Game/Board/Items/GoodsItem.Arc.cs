namespace Runtime.Gameplay;

/// <summary>The arc of a flight.</summary>
public partial class GoodsItem
{
    /// <summary>Degrees by which it turns into its way.</summary>
    private const float Lean = 15;
    /// <summary>World units by which it rises above its hole before it drops in.</summary>
    private const float Clearance = 2.2f;
    /// <summary>Above what has landed; below the lids and the front of the cart.</summary>
    internal const int FlyingOrder = 35;
    private static readonly Vector3 s_stretched = new(1.05f, 1.25f, 1);

    private async Task Fly(Hole hole, Vector3 scale, float jumpPower)
    {
        const float time = GameConfig.SCREW_MOVE_DURATION, unfold = .15f, squash = .1f;
        Owner.SetParent(null);
        var picture = Renderer.Transform;
        var size = hole.TargetItemLocalScale;
        var from = Transform.Position;
        var lean = new Vector3(0, 0, from.X < hole.Transform.Position.X ? -Lean : Lean);
        var height = MathF.Max(jumpPower, HeightToClear(hole.Transform.Position.Y - from.Y));
        Renderer.SortingOrder = FlyingOrder;
        BoardEffects.Follow(BoardEffects.Trail, Transform);
        var flight = Sequence.Create()
            .Append(Tween.Share(time, FlyAlong).SetEase(Ease.Linear))
            .Join(Transform.TweenScale(scale, time).SetEase(Ease.InCubic))
            .Join(Transform.TweenLocalRotate(Vector3.Zero, time))
            .Join(picture.TweenScale(s_stretched, unfold).SetEase(Ease.OutBack))
            .Join(picture.TweenLocalRotate(lean, time / 2))
            .Insert(unfold, picture.TweenScale(size, time - unfold).SetEase(Ease.InOutQuad))
            .Insert(time * .6f, picture.TweenLocalRotate(Vector3.Zero, time * .4f).SetEase(Ease.InOutQuad))
            .InsertCallback(time, TouchDown);
        if (!hole.IsCacheHole)
        {
            _ = flight.Append(picture.TweenScale(size * s_squashed, squash))
                .Append(picture.TweenScale(size, squash));
        }
        _ = flight.SetTarget(Owner);
        await flight.Wait(Life);

        // The hole may move meanwhile: boxes give way and rows close up.
        void FlyAlong(float share) =>
            Transform.Position = Vector3.Lerp(from, hole.Transform.Position, share) + new Vector3(0, 4 * height * share * (1 - share), 0);

        void TouchDown()
        {
            Renderer.SortingOrder = FrontRowOrder;
            hole.TouchDown();
        }
    }

    /// <summary>
    /// The arc over the straight line whose top lies <see cref="Clearance"/> above a hole that is so much higher. A flatter
    /// one would creep into the hole from below.
    /// </summary>
    private static float HeightToClear(float rise)
    {
        var root = MathF.Sqrt(MathF.Max(0, rise) + Clearance) + MathF.Sqrt(Clearance);
        return root * root / 4;
    }
}
