using System.Collections;
using Vantle.UI;

namespace Vantle;

/// <summary>
/// Arranges its active children around its origin, at once or by a tween. Unlike a layout group it does so only when asked.
/// </summary>
public abstract partial class AlignmentBase : Component, IAligned
{
    [NotCopied] protected List<Transform> m_children = [];
    [NotCopied] protected Vector3[] m_childrenPrePosition = [];
    [NotCopied] protected Vector3[] m_childrenNewPosition = [];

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
}
