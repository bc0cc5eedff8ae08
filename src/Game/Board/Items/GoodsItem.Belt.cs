namespace Runtime.Gameplay;

// The flight to and from the holes of a belt, which never stand still.
public partial class GoodsItem
{
    /// <summary>The arc rises this share of a common jump.</summary>
    private const float BeltArc = .87f;

    private static bool UsesBelt(Hole hole, bool wasInShelf) => (hole.IsCacheHole || !wasInShelf)
        && GameDirector.Instance.LevelLoader.CurrentLevelInfo.hollberdJamLevelInfo.cacheLayoutMode != CacheLayoutMode.DirariDefault;

    private async Task FlyOverBelt(Hole hole, Vector3 scale, float jumpForceMultiplier)
    {
        const float time = GameConfig.SCREW_MOVE_DURATION;
        Owner.SetParent(null);
        Renderer.SortingOrder = FlyingOrder;
        BoardEffects.Follow(BoardEffects.Trail, Transform);
        var growing = Sequence.Create()
            .Append(Transform.TweenScale(scale, time).SetEase(Ease.InCirc))
            .Join(Transform.TweenLocalRotate(Vector3.Zero, time))
            .Join(Renderer.Transform.TweenScale(hole.TargetItemLocalScale, hole.IsCacheHole ? PressTime : time))
            .SetTarget(Owner);
        await MoveToCacheHoleSmoothAsync(hole, time, GameConfig.ITEM_JUMP_POWER * jumpForceMultiplier * BeltArc, Life);
        growing.Complete();
        Renderer.SortingOrder = FrontRowOrder;
        hole.TouchDown();
    }

    /// <summary>An arc that closes in on the hole early, and follows it to the end.</summary>
    private Task MoveToCacheHoleSmoothAsync(Hole hole, float duration, float jumpPower, CancellationToken token)
    {
        var start = Transform.Position;
        return Tween.Share(duration, FlyAlong).SetEase(Ease.Linear).SetTarget(Owner).Wait(token);

        void FlyAlong(float share)
        {
            var ground = Vector3.Lerp(start, hole.DropPlace, Eases.Apply(Ease.OutCubic, share));
            Transform.Position = ground + Vector3.UnitY * MathF.Sin(share * MathF.PI) * jumpPower;
        }
    }

    /// <summary>The picture dips on landing. The item's own object stays at rest, free to fly on in the same frame.</summary>
    private void PunchIntoHole(Hole hole)
    {
        var picture = Renderer.Transform;
        picture.TweenPunchPosition(new(0, -.2f, 0), .15f, vibrations: 1, elasticity: .5f);
        if (hole.IsCacheHole) return;
        Sequence.Create()
            .Append(picture.TweenScale(hole.TargetItemLocalScale * s_squashed, .1f))
            .Append(picture.TweenScale(hole.TargetItemLocalScale, .1f))
            .SetTarget(picture.Owner);
    }
}
