using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

public partial class GoodsItem
{
    /// <summary>The scale of an item in a hole of the tray.</summary>
    private const float CacheScale = 1.5f;
    /// <summary>Degrees by which it turns into its way.</summary>
    private const float Lean = 15;

    private Hole? _linkingHole;

    private static bool LandsAtOnce => DataManager.Instance.FastPlayMode || DataManager.Instance.NoJumpAnimation;

    private async Task MoveToBoxAsync(Hole hole, bool refillShelfImmediate)
    {
        GameDirector.EventDispatcher.ItemMoveOnBox?.Invoke(this);
        await MoveToHole(hole, refillShelfImmediate);
        State = eScrewState.InBox;
    }

    private async Task MoveToCache(Hole hole)
    {
        await MoveToHole(hole, refillShelfImmediate: true);
        State = eScrewState.InCache;
        // A box may have made room meanwhile.
        CheckMove();
    }

    /// <summary>Goes on waiting in the cart.</summary>
    public async Task MoveToShoppingCartAsync(Hole hole)
    {
        await MoveToHole(hole, refillShelfImmediate: false);
        State = eScrewState.InCache;
        CheckMove();
    }

    /// <summary>The magnet pulls the item into a box, whatever it wears.</summary>
    public async Task ForceMoveBox(Box targetBox)
    {
        if (targetBox.GetFreeHole(ID) is not { } hole) return;
        await MoveToBoxAsync(hole, refillShelfImmediate: false);
        CheckToTearFoil();
        BreakIceImmediately();
    }

    /// <summary>All up to the first wait happens in the frame of the tap: the next tap already finds the hole taken.</summary>
    private async Task MoveToHole(Hole hole, bool refillShelfImmediate, float jumpForceMultiplier = 1)
    {
        _moveToFrontTweener?.Kill();
        LightUp(); // a quick tap may have caught it on its way to the front
        CheckToTearFoil();
        IsAnimating = true;
        Renderer.SortingLayer = Constant.SORTING_LAYER_UI;
        CheckUnlinkHole();
        _linkingHole = hole;
        hole.MovingItem = this;

        var wasInShelf = State == eScrewState.InShelf;
        State = eScrewState.Moving;
        if (wasInShelf)
        {
            BoardEffects.Play(BoardEffects.Embers, Transform.ToWorld(s_foot));
            LeaveShelf();
            if (refillShelfImmediate) Shelf?.ReCheckFrontLayersData();
        }
        GameDirector.EventDispatcher.ItemPicked?.Invoke(this);

        var scale = hole.IsCacheHole ? CacheScale : 1;
        Tween.KillAll(Renderer.Owner); // the press may still spring back
        if (LandsAtOnce) hole.TouchDown();
        else await Fly(hole, hole.Transform.WorldScale * scale, GameConfig.ITEM_JUMP_POWER * jumpForceMultiplier);

        Owner.SetParent(hole.Owner);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new(scale));
        Renderer.Transform.LocalScale = hole.TargetItemLocalScale;
        if (hole.IsCacheHole) _ = Renderer.Transform.TweenPunchScale(new(.22f, -.22f, 0), .3f, vibrations: 8);
        IsAnimating = false;
        hole.LinkItem(this);
        hole.EndMoveItem(this);
    }

    private async Task Fly(Hole hole, Vector3 scale, float height)
    {
        const float time = GameConfig.SCREW_MOVE_DURATION, unfold = .15f, squash = .1f;
        Owner.SetParent(null);
        var (picture, size, from) = (Renderer.Transform, hole.TargetItemLocalScale, Transform.Position);
        var lean = new Vector3(0, 0, from.X < hole.Transform.Position.X ? -Lean : Lean);
        BoardEffects.Follow(BoardEffects.Trail, Transform);
        var flight = Sequence.Create()
            .Append(Tween.Share(time, FlyAlong).SetEase(Ease.Linear))
            .Join(Transform.TweenScale(scale, time))
            .Join(Transform.TweenLocalRotate(Vector3.Zero, time))
            .Join(picture.TweenScale(Vector3.One, unfold).SetEase(Ease.OutBack))
            .Join(picture.TweenLocalRotate(lean, time / 2))
            .Insert(unfold, picture.TweenScale(size, time - unfold).SetEase(Ease.InCirc))
            .Insert(time * .6f, picture.TweenLocalRotate(Vector3.Zero, time * .4f).SetEase(Ease.InOutQuad))
            .InsertCallback(time, hole.TouchDown);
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
    }

    private void CheckUnlinkHole()
    {
        var hole = _linkingHole;
        _linkingHole = null;
        hole?.UnlinkItem();
    }
}
