namespace Orlexia.MagicCauldron;

public sealed partial class UIMagicCauldronElixir
{
    private const float moveTime = .5f;
    private const float jumpPower = 200;
    private const float GlideTime = .25f;
    private const int LandingMilliseconds = 375;
    private const int EntryMilliseconds = 1267;

    private static readonly Curve curve = Curve.EaseInOut;

    private Tween? sequenceReposition;
    private int _moveGeneration;

    [field: NotCopied] public bool IsReposition { get; private set; }
    [field: NotCopied] public bool IsJumping { get; private set; }

    /// <summary>The scale that <paramref name="target"/> needs to look as large as <paramref name="source"/>.</summary>
    public static Vector3 CopyLossyScale(Transform source, Transform target) =>
        new(source.WorldScale.XY() / (target.Parent?.WorldScale.XY() ?? Vector2.One), 1);

    /// <summary>Begins every move: the bottle takes the place of its slot's picture. One that glides goes on from where it is.</summary>
    public void ReadyToMove()
    {
        var wasGliding = IsReposition;
        _moveGeneration++;
        IsReposition = false;
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Owner.SetActive(true);
        tray?.HideElixirImage();
        if (!wasGliding) ResetPosition();
    }

    public void ResetPosition()
    {
        if (tray == null) return;
        Transform.Position = tray.MoveRect.Position;
        bottleHolder.LocalScale = CopyLossyScale(tray.MoveRect, bottleHolder);
    }

    /// <summary>Somersaults to its slot. <paramref name="onComplete"/> runs when it has landed, unless another move has begun.</summary>
    public async Task JumpToTray(Action? onComplete)
    {
        sequenceReposition?.Kill();
        var generation = _moveGeneration;
        IsReposition = false;
        IsJumping = true;
        PlayAnim(EMagicCauldronElixir.Jump_In, isLoop: false);
        Play(bottle, EMagicCauldronElixir.Idle, isLoop: true, queued: true);
        if (tray != null) await MoveTo(tray.MoveRect, moveTime, jumpPower);
        if (generation != _moveGeneration) return;
        IsJumping = false;
        await Frames.Milliseconds(LandingMilliseconds, Owner.DestroyToken);
        Settle(generation, onComplete);
    }

    /// <summary>Glides to its slot's new place. A jumping bottle ignores this.</summary>
    public async Task Reposition(Action? onComplete)
    {
        if (IsJumping || tray == null) return;
        var generation = _moveGeneration;
        IsReposition = true;
        sequenceReposition?.Kill();
        sequenceReposition = MoveTo(tray.MoveRect, GlideTime, 0);
        await sequenceReposition;
        Settle(generation, onComplete);
    }

    /// <summary>Pops in on its slot.</summary>
    public void StartAnim() => PopIn().Forget(Name);

    private async Task PopIn()
    {
        ResetAnimation();
        var generation = ++_moveGeneration;
        await Frames.Next(Owner.DestroyToken);
        if (generation != _moveGeneration) return;
        ReadyToMove();
        generation = _moveGeneration;
        PlayAnim(EMagicCauldronElixir.Idle, isLoop: false);
        _ = Transform.TweenScale(1, .25f).From(Vector3.Zero).SetEase(Ease.OutBack);
        await Frames.Milliseconds(EntryMilliseconds, Owner.DestroyToken);
        Settle(generation, () => tray?.Refresh());
    }

    /// <summary>The target may move meanwhile. The arc's height is in the board's units.</summary>
    private Tween MoveTo(UiRect target, float seconds, float arc)
    {
        var start = Transform.LocalPosition;
        var startScale = bottleHolder.LocalScale;
        var move = Tween.Share(seconds, share =>
        {
            var end = Transform.Parent!.ToLocal(target.Position);
            Transform.LocalPosition = Vector3.Lerp(start, end, share) + new Vector3(0, 4 * arc * share * (1 - share), 0);
            bottleHolder.LocalScale = Vector3.Lerp(startScale, CopyLossyScale(target, bottleHolder), share);
        });
        return move.SetEase(curve).SetTarget(Owner);
    }

    private void Settle(int generation, Action? onComplete)
    {
        if (generation != _moveGeneration || !this.IsAlive()) return;
        Owner.SetActive(false);
        onComplete?.Invoke();
    }
}
