namespace Vantle.UI;

/// <summary>
/// Arranges its active children around its centre, at once or by a tween. Unlike a layout group it does so only when asked.
/// </summary>
public abstract class AlignmentUI : Component, INeedsRect, IAligned
{
    public float tweenTime { get; set; } = .25f;
    /// <summary>The easing of the move; null is linear.</summary>
    public Curve? animCurve { get; set; }
    /// <summary>True starts moving children at the centre, wherever they stood.</summary>
    public bool moveFromRoot { get; set; }
    public bool autoWhenStart { get; set; }
    /// <summary>Children that keep their places, such as a background.</summary>
    public List<UiRect> exceptions { get; set; } = [];

    /// <summary>The positions of so many children, in their order.</summary>
    protected abstract Vector2[] PlacesFor(int count);
    /// <summary>Whether a curve may carry the children past their places.</summary>
    protected virtual bool MayOvershoot => false;
    protected virtual void AfterPlacing(IReadOnlyList<UiRect> children) { }

    protected List<UiRect> ActiveChildren =>
        [.. Owner.Children.Where(static c => c is { ActiveSelf: true, IsDestroyed: false }).Select(static c => c.Rect).Except(exceptions)];

    protected override void OnStart()
    {
        if (autoWhenStart && !Tween.IsTweening(InstanceId)) Align();
    }

    public void Align()
    {
        Tween.KillAll(InstanceId);
        var children = ActiveChildren;
        var places = PlacesFor(children.Count);
        for (var i = 0; i < children.Count; i++) children[i].AnchoredPosition = places[i];
        AfterPlacing(children);
    }

    /// <summary>Tweens the children to their positions. A later call replaces this one, whose callback is then never called.</summary>
    public void AlignByTweener(Action? onFinish = null)
    {
        Tween.KillAll(InstanceId);
        var children = ActiveChildren;
        var from = children.ConvertAll(c => moveFromRoot ? Vector2.Zero : c.AnchoredPosition);
        var to = PlacesFor(children.Count);
        Tween.Share(tweenTime, share =>
        {
            if (animCurve is { Length: >= 2 }) share = animCurve.Evaluate(share);
            if (!MayOvershoot) share = Math.Clamp(share, 0, 1);
            for (var i = 0; i < children.Count; i++) children[i].AnchoredPosition = Vector2.Lerp(from[i], to[i], share);
            AfterPlacing(children);
        }).SetUnscaled().SetTag(InstanceId).SetTarget(Owner)
            .OnStart(() => Tell(static item => item.OnStart()))
            .OnComplete(() =>
            {
                Tell(static item => item.OnFinish());
                onFinish?.Invoke();
            });

        void Tell(Action<ITweenItem> notice)
        {
            foreach (var child in children)
                if (child.Owner.Get<ITweenItem>() is { } item) notice(item);
        }
    }
}
