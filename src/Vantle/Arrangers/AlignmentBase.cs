using System.Collections;
using Vantle.UI;

namespace Vantle;

/// <summary>
/// Arranges its active children around its origin, at once or by a tween. Unlike a layout group it does so only when asked.
/// </summary>
public abstract class AlignmentBase : Component, IAligned
{
    [NotCopied] protected List<Transform> m_children = [];
    [NotCopied] protected Vector3[] m_childrenPrePosition = [];
    [NotCopied] protected Vector3[] m_childrenNewPosition = [];

    [NotCopied] private readonly List<Routine> m_routines = [];

    public float tweenTime { get; set; } = .25f;
    /// <summary>Reshapes the progress of a move, if it has two keys or more.</summary>
    public Curve? animCurve { get; set; }
    /// <summary>True starts moving children at the origin, wherever they stood.</summary>
    public bool moveFromRoot { get; set; }
    public bool autoWhenStart { get; set; }
    /// <summary>The progress of the last move, 0 to 1, before the curve reshapes it.</summary>
    public float lerp { get; private set; }

    /// <summary>Collects the children that take part. Every placement begins with this.</summary>
    public virtual void Init() => m_children = [.. Owner.Children.Where(TakesPart).Select(static child => child.Transform)];

    /// <summary>Places the children at once, and ends a move that is under way.</summary>
    public void Align()
    {
        StopMoving();
        Init();
        RefreshPositions();
        lerp = 1;
        for (var i = 0; i < m_children.Count; i++) Put(m_children[i], m_childrenNewPosition[i]);
        AfterPlacing();
    }

    /// <summary>Tweens the children to their positions. A later call replaces this one, whose callback is then never called.</summary>
    public virtual void AlignByTweener(Action? onFinish = null)
    {
        StopMoving();
        Run(IEAlignByTweener(onFinish));
    }

    /// <summary>The positions of so many children, in their order.</summary>
    protected abstract Vector2[] PlacesFor(int count);

    protected virtual bool TakesPart(SceneObject child) => child is { ActiveSelf: true, IsDestroyed: false };
    protected virtual Vector3 PositionOf(Transform child) => child.LocalPosition;
    protected virtual void Put(Transform child, Vector3 position) => child.LocalPosition = position;
    protected virtual void AfterPlacing() { }

    protected override void OnStart()
    {
        if (autoWhenStart && !IsMoving) Align();
    }

    protected void RefreshPositions()
    {
        m_childrenPrePosition = [.. m_children.Select(child => moveFromRoot ? Vector3.Zero : PositionOf(child))];
        m_childrenNewPosition = Array.ConvertAll(PlacesFor(m_children.Count), static place => place.WithZ());
    }

    /// <summary>Moves in real time. The callback is dropped if the object is deactivated on the way.</summary>
    protected virtual IEnumerator IEAlignByTweener(Action? onFinish)
    {
        Init();
        RefreshPositions();
        var tween = TweenChildren(m_children, m_childrenPrePosition, m_childrenNewPosition).SetUnscaled();
        if (animCurve == null) tween.SetEase(Ease.InQuint);
        while (tween.IsActive) yield return null;
        onFinish?.Invoke();
    }

    // Children on their way: by a tween, or step by step in a routine.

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

/// <summary>The place in a row or column that lies on the container's origin. The arrangers' own enumerations share its values.</summary>
public enum LineAnchor { First, Last, Middle }
