using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>An item's flights between shelf, tray, cart and box.</summary>
public partial class GoodsItem
{
    /// <summary>The scale of an item in a hole of the tray.</summary>
    private const float CacheScale = 1.5f;

    /// <summary>Degrees by which it turns into its way.</summary>
    private const float Lean = 15;
    /// <summary>World units by which it rises above its hole before it drops in.</summary>
    private const float Clearance = 2.2f;
    /// <summary>Above what has landed; below the lids and the front of the cart.</summary>
    internal const int FlyingOrder = 35;
    private static readonly Vector3 s_stretched = new(1.05f, 1.25f, 1);

    /// <summary>The arc rises this share of a common jump.</summary>
    private const float BeltArc = .87f;

    /// <summary>The scale in the world at which an item lies under the hammer.</summary>
    private const float HeapScale = 2;
    private const float PopTime = .35f;

    private Hole? _linkingHole;

    private static bool LandsAtOnce => DataManager.Instance.FastPlayMode || DataManager.Instance.NoJumpAnimation;

    private async Task MoveToBoxAsync(Hole hole, bool refillShelfImmediate)
    {
        GameDirector.EventDispatcher.ItemMoveOnBox?.Invoke(this);
        await MoveToHole(hole, refillShelfImmediate);
        State = eScrewState.InBox;
    }

    private async Task MoveToCache(Hole hole, float jumpForceMultiplier = 1)
    {
        await MoveToHole(hole, refillShelfImmediate: true, jumpForceMultiplier);
        State = eScrewState.InCache;
        // A box may have made room meanwhile.
        CheckMove();
    }

    /// <summary>Goes on waiting in the cart.</summary>
    public Task MoveToShoppingCartAsync(Hole hole)
    {
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_exit);
        return MoveToCache(hole, jumpForceMultiplier: 2);
    }

    /// <summary>The magnet pulls the item into a box, whatever it wears. It unwraps there.</summary>
    public async Task ForceMoveBox(Box targetBox)
    {
        if (targetBox.GetFreeHole(ID) is not { } hole) return;
        await ForceMoveHole(hole);
        CheckToTearFoil();
        BreakIceImmediately();
    }

    /// <summary>Claims a hole of a box now, and flies there after so many seconds. Its shelf is not asked to move up.</summary>
    public async Task ForceMoveHole(Hole targetHole, float delay = 0)
    {
        targetHole.MoveItem(this);
        if (delay > 0) await Frames.Seconds(delay, Life);
        await MoveToBoxAsync(targetHole, refillShelfImmediate: false);
    }

    /// <summary>Hops along the tray through these holes, and stops before one that is taken.</summary>
    public async Task MoveLocallyToCacheLeftSide(IEnumerable<CacheHole> holes)
    {
        foreach (var hole in holes)
        {
            await Frames.Milliseconds(100, Life);
            if (!hole.IsFree || IsAnimating || _linkingHole is not CacheHole) break;
            Claim(hole);
            Owner.SetParent(hole.Owner);
            await Transform.TweenLocalJump(Vector3.Zero, 2, 1, .2f).Wait(Life);
            Settle(hole);
            hole.PlaySmallSpringAnimation();
        }
        CheckMove(); // a new box cannot see it while it hops
    }

    /// <summary>All up to the first wait happens in the frame of the tap: the next tap already finds the hole taken.</summary>
    private async Task MoveToHole(Hole hole, bool refillShelfImmediate, float jumpForceMultiplier = 1)
    {
        LightUp(); // the magnet also takes what waits in the shade
        _moveToFrontTweener?.Kill();
        if (refillShelfImmediate) CheckToTearFoil(); // it was tapped while it stepped forward
        Claim(hole);

        var wasInShelf = State == eScrewState.InShelf;
        State = eScrewState.Moving;
        if (wasInShelf)
        {
            BoardEffects.Play(BoardEffects.Embers, Transform.ToWorld(s_foot));
            Tween.KillAll(Owner); // it may still hop
            Owner.SetParent(null); // a falling shelf goes back to its pool with its last item
            LeaveShelf();
            if (refillShelfImmediate) Shelf?.ReCheckFrontLayersData();
        }
        GameDirector.EventDispatcher.ItemPicked?.Invoke(this);

        var scale = hole.IsCacheHole ? CacheScale : 1;
        Tween.KillAll(Renderer.Owner); // the press may still spring back
        Renderer.Transform.LocalPosition = Vector3.Zero;
        if (LandsAtOnce) hole.TouchDown();
        else if (UsesBelt(hole, wasInShelf)) await FlyOverBelt(hole, hole.Transform.WorldScale * scale, jumpForceMultiplier);
        else await Fly(hole, hole.Transform.WorldScale * scale, GameConfig.ITEM_JUMP_POWER * jumpForceMultiplier);

        Owner.SetParent(hole.Owner);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new(scale));
        Renderer.Transform.LocalScale = hole.TargetItemLocalScale;
        if (hole.IsCacheHole) _ = Renderer.Transform.TweenPunchScale(new(.22f, -.22f, 0), .3f, vibrations: 8);
        if (!LandsAtOnce && UsesBelt(hole, wasInShelf)) PunchIntoHole(hole);
        Settle(hole);
    }

    private void Claim(Hole hole)
    {
        IsAnimating = true;
        SortingOrderItemFlying = FlyingOrder;
        CheckUnlinkHole();
        _linkingHole = hole;
        hole.MoveItem(this);
    }

    private void Settle(Hole hole)
    {
        IsAnimating = false;
        hole.LinkItem(this);
        hole.EndMoveItem(this);
    }

    private void CheckUnlinkHole()
    {
        var hole = _linkingHole;
        _linkingHole = null;
        hole?.UnlinkItem();
    }

    // The arc of a flight.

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

    // The flight to and from the holes of a belt, which never stand still.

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

    // What the hammer, the wand and the shuffle do to an item.

    /// <summary>Leaves its shelf for a place around the centre that the hammer strikes. It counts as moved at once.</summary>
    public async Task JoinHeap(Transform center, Vector3 place, float tilt, float duration)
    {
        LightUp();
        _moveToFrontTweener?.Kill();
        Tween.KillAll(Renderer.Owner);
        Renderer.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        CheckToTearFoil();
        BreakIceImmediately();
        Shelf!.PrepareItemForDeparture(this);
        SortingOrderItemFlying = FlyingOrder;
        State = eScrewState.Moving;
        IsAnimating = true;
        BoardEffects.Play(BoardEffects.Embers, Transform.ToWorld(s_foot));
        LeaveShelf();
        Owner.SetParent(center.Owner);
        GameDirector.EventDispatcher.ItemMoveOnBox?.Invoke(this);

        BoardEffects.Follow(BoardEffects.Trail, Transform);
        await Sequence.Create()
            .Append(Transform.TweenLocalMove(place, duration).SetEase(Ease.InBack))
            .Join(Transform.TweenScale(HeapScale / center.WorldScale.X, duration).SetEase(Ease.InOutQuad))
            .Join(Transform.TweenLocalRotate(new(0, 0, tilt), duration).SetEase(Ease.InQuad))
            .SetTarget(Owner).Wait(Life);
        IsAnimating = false;
        GameDirector.EventDispatcher.ItemPicked?.Invoke(this);
    }

    /// <summary>Turns into food of another colour. A golden item stays what it is.</summary>
    public void Enchant(int color)
    {
        if (ID == -1) return;
        SetID(color, generateSpriteImmediately: true);
        var picture = Renderer.Transform;
        Tween.KillAll(Renderer.Owner);
        picture.SetLocal(Vector3.Zero, Quaternion.Identity, new(.3f));
        picture.TweenScale(1, PopTime).SetEase(Ease.OutBack);
    }

    /// <summary>This copy takes the place and the look of a real item, which is hidden.</summary>
    public void StandInFor(GoodsItem item)
    {
        Collider.Enabled = false;
        SetID(item.ID, generateSpriteImmediately: true);
        if (item.IsFoiled) Renderer.Sprite = Art.Get("mech-foil"); // it keeps its secret
        SortingOrderItemFlying = FlyingOrder;
        Renderer.SortingOrder = item.LayerNumber == 0 ? FrontRowOrder : BackRowOrder;
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, item.Transform.WorldScale / Transform.Parent!.WorldScale);
        Transform.Position = item.Transform.Position;
        item.Owner.SetActive(false);
    }

    /// <summary>Shows again in its old place, with the picture of the colour that it has now.</summary>
    public void ReturnFromWhirl(float duration)
    {
        ResetSprite();
        Owner.SetActive(true);
        Tween.KillAll(Renderer.Owner, complete: true);
        Renderer.Transform.DOBouncyScale(duration, .1f).SetTarget(Renderer.Owner);
        if (LayerNumber == 0) BoardEffects.Play(BoardEffects.Landing, Transform.Position);
    }
}
