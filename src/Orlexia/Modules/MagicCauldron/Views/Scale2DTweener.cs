namespace Orlexia.MagicCauldron;

/// <summary>Lets two curves set the width and height scale of an object, so that it squashes and stretches.</summary>
public sealed class Scale2DTweener : ICopiedWithOwner
{
    public float _duration;
    /// <summary>Below 1, it repeats until it is cancelled.</summary>
    public int loopAmount = 1;
    public Transform? _transform;
    public Curve? _curveX;
    public Curve? _curveY;

    public async Task Play(CancellationToken token = default)
    {
        if (_transform is not { } target || _curveX is not { } x || _curveY is not { } y || _duration <= 0) return;
        var passes = Tween.Share(_duration, share => target.LocalScale = new(x.Evaluate(share), y.Evaluate(share), target.LocalScale.Z));
        await passes.SetEase(Ease.Linear).SetLoops(loopAmount < 1 ? -1 : loopAmount).SetTarget(target.Owner).Wait(token);
    }
}
