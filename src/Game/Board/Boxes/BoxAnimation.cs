using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>Brings a box in, closes it and takes it away. It sits on the part of the box that moves.</summary>
public sealed class BoxAnimation : Component, IAnimate
{
    /// <summary>Height to which a closed box flies.</summary>
    private const float TargetDisappear2 = 8;
    /// <summary>A new box comes from so far to the left of its place.</summary>
    private const float ComingFrom = -14;
    private const float ArrivalTime = .4f, LeavingTime = .2f;

    private Sequence? _closing;

    /// <summary>The way up: a short dip, then away.</summary>
    public Curve curveCatch { get; init; } = new(new CurveKey(0, 0, 0, -.9f), new CurveKey(1, 1, 3, 0));
    public required BoxLid Lid { get; init; }
    /// <summary>The order on the open flap.</summary>
    public required Transform Sign { get; init; }
    /// <summary>True while the box arrives or closes. No item may fly to it then.</summary>
    public bool IsAnimating { get; private set; }

    protected override void OnEnabled() => GameDirector.Instance.AnimatingSystem.Register(this);

    public void ResetAnimationState()
    {
        Tween.KillAll(Owner);
        Tween.KillAll(Sign.Owner);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        Sign.LocalScale = Vector3.One;
        Lid.Open();
    }

    public async Task PlayAppear(CancellationToken token)
    {
        ResetAnimationState();
        if (!GameConfig.FAST_PLAY_MODE) await SlideIn(token);
        GameDirector.EventDispatcher.NewBoxAppear?.Invoke();
    }

    /// <summary>It slides along the beam to its place. Items may fly to it once it stands.</summary>
    private async Task SlideIn(CancellationToken token)
    {
        IsAnimating = true;
        Transform.LocalPosition = new(ComingFrom, 0, 0);
        _ = Transform.TweenScale(1, ArrivalTime / 4).From(new Vector3(.2f)); // wide windows show where it comes from
        _ = Sign.TweenScale(1, ArrivalTime).From(Vector3.Zero).SetEase(Ease.OutBack, overshoot: 3);
        await Transform.TweenLocalMoveX(0, ArrivalTime).SetEase(Ease.OutQuart).Wait(token);
        IsAnimating = false;
    }

    /// <summary>Squashes the box when an item drops in.</summary>
    public void GiveWay()
    {
        if (IsAnimating || Tween.IsTweening(Owner)) return;
        Transform.TweenPunchPosition(new(0, -.16f, 0), .2f, vibrations: 1);
    }

    /// <summary>Drops the lid, calls back when it hits, and flies off once the box has settled.</summary>
    public async Task PlayDisappear(Action onHit, CancellationToken token)
    {
        IsAnimating = true;
        // Even in a hurry the last item must have finished landing.
        await (GameConfig.FAST_PLAY_MODE ? Frames.Next(token) : Lid.CloseBox(token));
        onHit();
        if (!GameConfig.FAST_PLAY_MODE) await Leave(token);
        IsAnimating = false;
    }

    private async Task Leave(CancellationToken token)
    {
        Lid.Shine();
        _closing = Transform.DOBouncyScale(.5f, .1f);
        await _closing.Wait(token);
        await Frames.Milliseconds(100, token);
        _ = Transform.TweenScale(0, LeavingTime).SetEase(Ease.InCubic); // tall windows show where it goes
        await Transform.TweenLocalMoveY(TargetDisappear2, LeavingTime).SetEase(curveCatch).Wait(token);
        BoardEffects.Play(BoardEffects.Farewell, Transform.Position);
    }

    public void Dispose()
    {
        _closing?.Kill();
        IsAnimating = false;
        ResetAnimationState();
        GameDirector.Instance.AnimatingSystem.UnRegister(this);
    }
}
