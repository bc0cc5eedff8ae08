using Runtime.Extensions;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>Brings a box in, closes it and takes it away. It sits on the part of the box that moves.</summary>
public sealed class BoxAnimation : Component, IAnimate
{
    /// <summary>Height to which a closed box flies.</summary>
    private const float TargetDisappear2 = 8;
    private const float ArrivalDistance = 14;

    private Sequence? _closing;

    /// <summary>The way up: a short dip, then away.</summary>
    public Curve CurveCatch { get; init; } = new(new CurveKey(0, 0, 0, -.9f), new CurveKey(1, 1, 3, 0));
    public required BoxLid Lid { get; init; }
    /// <summary>It arrives or closes: no item may fly to it.</summary>
    public bool IsAnimating { get; private set; }

    protected override void OnEnabled() => GameDirector.Instance.AnimatingSystem.Register(this);

    public void ResetAnimationState()
    {
        Tween.KillAll(Owner);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        Lid.Open();
    }

    public async Task PlayAppear(CancellationToken token)
    {
        IsAnimating = true;
        ResetAnimationState();
        Transform.LocalPosition = new(-ArrivalDistance, 0, 0);
        await Transform.TweenLocalMoveX(0, .4f).SetEase(Ease.OutQuart).Wait(token);
        IsAnimating = false;
        GameDirector.EventDispatcher.NewBoxAppear?.Invoke();
    }

    /// <summary>Drops the lid, calls back when it hits, and flies off once the box has settled.</summary>
    public async Task PlayDisappear(Action onHit, CancellationToken token)
    {
        IsAnimating = true;
        await Lid.Close(token);
        onHit();
        _closing = Transform.DOBouncyScale(.5f, .1f);
        await _closing.Wait(token);
        await Frames.Milliseconds(100, token);
        await Transform.TweenLocalMoveY(TargetDisappear2, .2f).SetEase(CurveCatch).Wait(token);
        IsAnimating = false;
    }

    public void Dispose()
    {
        _closing?.Kill();
        IsAnimating = false;
        ResetAnimationState();
        GameDirector.Instance.AnimatingSystem.UnRegister(this);
    }
}
