namespace Vantle.UI;

/// <summary>
/// Places its active children about its own middle, only when asked, at once or on the move. In between they are free,
/// unlike those of a layout group.
/// </summary>
public abstract class AlignmentUI : Component, INeedsRect, IAligned
{
    public float tweenTime { get; set; } = .25f;
    /// <summary>The share of the way over the share of the time.</summary>
    public Curve? animCurve { get; set; }
    /// <summary>Moving children set out from the middle, wherever they stood.</summary>
    public bool moveFromRoot { get; set; }
    public bool autoWhenStart { get; set; }
    /// <summary>Children that keep their places, such as a background.</summary>
    public List<UiRect> exceptions { get; set; } = [];

    /// <summary>Where so many children go, in their order.</summary>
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

    /// <summary>Moves the children from where they are. A later call takes over; then this one's callback never comes.</summary>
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
