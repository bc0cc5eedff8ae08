namespace Vantle.UI;

/// <summary>
/// Places its active children about its own middle, only when asked, at once or on the move. In between they are free,
/// unlike those of a layout group.
/// </summary>
public abstract class AlignmentUI : Component, INeedsRect
{
    public float tweenTime { get; set; } = .25f;

    /// <summary>Where so many children go, in their order.</summary>
    protected abstract Vector2[] PlacesFor(int count);
    protected virtual void AfterPlacing(IReadOnlyList<UiRect> children) { }

    protected List<UiRect> ActiveChildren =>
        [.. Owner.Children.Where(static c => c is { ActiveSelf: true, IsDestroyed: false }).Select(static c => c.Rect)];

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
        var (from, to) = (children.ConvertAll(static c => c.AnchoredPosition), PlacesFor(children.Count));
        Tween.Share(tweenTime, share =>
        {
            for (var i = 0; i < children.Count; i++) children[i].AnchoredPosition = Vector2.Lerp(from[i], to[i], share);
        }).SetUnscaled().SetTag(InstanceId).SetTarget(Owner)
            .OnStart(() => Tell(static item => item.OnStart()))
            .OnComplete(() =>
            {
                Tell(static item => item.OnFinish());
                AfterPlacing(children);
                onFinish?.Invoke();
            });

        void Tell(Action<ITweenItem> notice)
        {
            foreach (var child in children)
                if (child.Owner.Get<ITweenItem>() is { } item) notice(item);
        }
    }
}
