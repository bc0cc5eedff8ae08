namespace Runtime.Gameplay;

/// <summary>An item's flights between shelf, tray, cart and box.</summary>
public partial class GoodsItem
{
    /// <summary>The scale of an item in a hole of the tray.</summary>
    private const float CacheScale = 1.5f;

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

    /// <summary>The magnet pulls the item into a box, whatever it wears.</summary>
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
        CheckToTearFoil();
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
}
