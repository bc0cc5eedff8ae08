using System.Collections;
using Vantle.UI;

namespace Vantle;

// Children on their way: by a tween, or step by step in a routine.
public abstract partial class AlignmentBase
{
    [NotCopied] private readonly List<Routine> m_routines = [];

    /// <summary>Whether a curve may carry the children past their places.</summary>
    protected virtual bool MayOvershoot => false;
    /// <summary>The seconds by which <see cref="IEArrangeChildren(Vector3[], Vector3[], float)"/> goes on in this frame.</summary>
    protected virtual float FrameSeconds => Time.Delta;

    protected virtual bool IsMoving => Tween.IsTweening(InstanceId) || m_routines.Exists(static routine => !routine.IsDone);

    /// <summary>A routine that moves the children, as last collected, between positions of the caller's own.</summary>
    public IEnumerator IEArrangeChildren(Vector3[] from, Vector3[] to, float pDuration) =>
        IEArrangeChildren(m_children, from, to, pDuration);

    /// <summary>The same for any objects.</summary>
    public IEnumerator IEArrangeChildren(List<Transform> pObjs, Vector3[] from, Vector3[] to, float pDuration, Action? pOnCompleted = null)
    {
        Tell(pObjs, static item => item.OnStart());
        for (var elapsed = FrameSeconds; elapsed < pDuration; elapsed += FrameSeconds)
        {
            PutBetween(pObjs, from, to, elapsed / pDuration);
            yield return null;
        }
        PutBetween(pObjs, from, to, 1);
        Tell(pObjs, static item => item.OnFinish());
        pOnCompleted?.Invoke();
    }

    /// <summary>Gives notice to the children that listen. Only those of an interface do.</summary>
    protected virtual void Tell(List<Transform> children, Action<ITweenItem> notice) { }

    protected Tween TweenChildren(List<Transform> children, Vector3[] from, Vector3[] to)
    {
        lerp = 0;
        return Tween.Share(tweenTime, progress => PutBetween(children, from, to, progress)).SetTag(InstanceId).SetTarget(Owner)
            .OnStart(() => Tell(children, static item => item.OnStart()))
            .OnComplete(() => Tell(children, static item => item.OnFinish()));
    }

    /// <summary>Starts a routine that the next placement stops.</summary>
    protected void Run(IEnumerator steps) => m_routines.Add(StartRoutine(steps));

    protected void StopMoving()
    {
        Tween.KillAll(InstanceId);
        foreach (var routine in m_routines) routine.Stop();
        m_routines.Clear();
    }

    private void PutBetween(List<Transform> children, Vector3[] from, Vector3[] to, float progress)
    {
        lerp = progress;
        var share = animCurve is { Length: >= 2 } ? animCurve.Evaluate(progress) : progress;
        if (!MayOvershoot) share = Math.Clamp(share, 0, 1);
        for (var i = 0; i < children.Count; i++) Put(children[i], Vector3.Lerp(from[i], to[i], share));
        AfterPlacing();
    }
}
