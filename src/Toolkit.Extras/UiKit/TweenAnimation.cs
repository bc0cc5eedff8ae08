namespace Flintwick.UiKit;

/// <summary>The settings of one tween on its own object, as data that a template can carry.</summary>
public sealed class TweenAnimation : Component
{
    public enum Kind { LocalMove, LocalRotate, Scale }

    public Kind kind;
    /// <summary>The local position, the degrees or the scale at the end.</summary>
    public Vector3 endValue;
    public Ease ease = Ease.OutQuad;
    public float delay;
    public float duration = 1;
    public int loops = 1;
    public string id = "";
    public bool isActive = true;
    /// <summary>True creates the tween when the component is created.</summary>
    public bool autoGenerate = true;
    public bool autoPlay = true;
    /// <summary>True forgets the tween when it completes, so that it cannot be restarted.</summary>
    public bool autoKill = true;
    /// <summary>True runs the tween in unscaled time.</summary>
    public bool isIndependentUpdate;
    public Action? onComplete;

    /// <summary>Null before it is created, and after an automatic kill.</summary>
    public Tween? Tween { get; private set; }

    /// <summary>Creates the tween, paused, unless there is one or the component is not active.</summary>
    public void CreateTween()
    {
        if (Tween != null || !isActive) return;
        Tween = kind switch
        {
            Kind.LocalMove => Transform.TweenLocalMove(endValue, duration),
            Kind.LocalRotate => Transform.TweenLocalRotate(endValue, duration),
            _ => Transform.TweenScale(endValue, duration),
        };
        Tween.SetEase(ease).SetDelay(delay).SetLoops(loops).SetUnscaled(isIndependentUpdate).SetTag(id).OnComplete(Complete).Pause();
    }

    /// <summary>Kills the tween, so that the next one is created from the current settings.</summary>
    public void KillTween()
    {
        Tween?.Kill();
        Tween = null;
    }

    protected override void OnCreated()
    {
        if (autoGenerate) CreateTween();
        if (autoPlay) Tween?.Resume();
    }

    private void Complete()
    {
        if (autoKill) Tween = null;
        onComplete?.Invoke();
    }
}
