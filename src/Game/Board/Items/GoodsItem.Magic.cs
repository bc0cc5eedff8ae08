using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>What the hammer, the wand and the shuffle do to an item.</summary>
public partial class GoodsItem
{
    /// <summary>The scale at which an item lies under the hammer.</summary>
    private const float HeapScale = 2;
    private const float PopTime = .35f;

    /// <summary>Tools touch only food that people see and could take.</summary>
    public bool IsInSight => this is { ID: >= 1, State: eScrewState.InShelf, Shelf: { IsLocked: false, IsShelfAnimating: false } };

    /// <summary>Leaves its shelf for a place in the heap that the hammer strikes.</summary>
    public async Task JoinHeap(Vector3 place, float tilt, float duration)
    {
        LightUp();
        _moveToFrontTweener?.Kill();
        Tween.KillAll(Renderer.Owner);
        Renderer.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        CheckToTearFoil();
        BreakIceImmediately();
        Shelf!.PrepareItemForDeparture(this);
        State = eScrewState.Moving;
        IsAnimating = true;
        BoardEffects.Play(BoardEffects.Embers, Transform.ToWorld(s_foot));
        LeaveShelf();
        Owner.SetParent(null);
        GameDirector.EventDispatcher.ItemMoveOnBox?.Invoke(this);

        BoardEffects.Follow(BoardEffects.Trail, Transform);
        await Sequence.Create()
            .Append(Transform.TweenMove(place, duration).SetEase(Ease.InBack))
            .Join(Transform.TweenScale(HeapScale, duration).SetEase(Ease.InOutQuad))
            .Join(Transform.TweenLocalRotate(new(0, 0, tilt), duration).SetEase(Ease.InQuad))
            .SetTarget(Owner).Wait(Life);
        IsAnimating = false;
        GameDirector.EventDispatcher.ItemPicked?.Invoke(this);
    }

    /// <summary>Turns into food of another colour.</summary>
    public void Enchant(int color)
    {
        SetID(color, generateSpriteImmediately: true);
        BoardEffects.Play(BoardEffects.Magic, Transform.Position);
        Pop();
    }

    /// <summary>Is drawn into the middle of a whirl, once around it, until nothing is left to see.</summary>
    public async Task Whirl(Vector3 middle, float duration)
    {
        var from = Transform.Position - middle;
        var scale = Transform.LocalScale;
        Renderer.SortingLayer = Constant.SORTING_LAYER_UI;
        await Tween.Share(duration, Turn).SetEase(Ease.InQuad).SetTarget(Owner).Wait(Life);

        void Turn(float share)
        {
            Transform.Position = middle
                + Vector3.Transform(from * (1 - share), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Tau * share));
            Transform.LocalScale = scale * (1 - share * share * share);
        }
    }

    /// <summary>Stands in its old place again.</summary>
    public void ReturnFromWhirl()
    {
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        Renderer.SortingLayer = Constant.SORTING_LAYER_SHELVES;
        Pop();
    }

    private void Pop()
    {
        var picture = Renderer.Transform;
        Tween.KillAll(Renderer.Owner);
        picture.SetLocal(Vector3.Zero, Quaternion.Identity, new(.3f));
        picture.TweenScale(1, PopTime).SetEase(Ease.OutBack);
    }
}
