using Runtime.Extensions;

namespace Runtime.Gameplay;

// What the hammer, the wand and the shuffle do to an item.
public partial class GoodsItem
{
    /// <summary>The scale in the world at which an item lies under the hammer.</summary>
    private const float HeapScale = 2;
    private const float PopTime = .35f;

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
