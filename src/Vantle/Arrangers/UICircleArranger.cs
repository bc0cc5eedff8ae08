namespace Vantle.UI;

/// <summary>Arranges children on one or two arcs above its centre, and can fan them out there: rewards out of a chest.</summary>
public sealed class UICircleArranger : AlignmentUI
{
    private static readonly Curve s_straight = Curve.Lines((0, 0), (1, 1)), s_growing = Curve.Smooth((0, 0), (.7f, 1.15f), (1, 1));

    public UICircleArranger() => autoWhenStart = true;

    public float radius { get; set; } = 500;
    /// <summary>How much closer the inner arc is.</summary>
    public float radiusStep { get; set; } = 200;
    /// <summary>Degrees between neighbours at most; 0 is no limit.</summary>
    public float maxDegreeBetween { get; set; } = 30;
    /// <summary>Degrees that an arc covers at most; 0 is a full circle.</summary>
    public float maxDegree { get; set; } = 90;
    /// <summary>
    /// True centres the arcs on top. Otherwise they begin at <see cref="startDegree"/>, counter-clockwise from the right.
    /// </summary>
    public bool centerOnTop { get; set; } = true;
    public float startDegree { get; set; } = 45;
    /// <summary>Each child is turned by the angle of its place.</summary>
    public bool enableRotation { get; set; }
    public float tweenDuration { get; set; } = .4f;
    /// <summary>Seconds between the starts of neighbours.</summary>
    public float emitInterval { get; set; } = .03f;

    // Shares of the way and of the size, over the share of a child's flight.
    public Curve positionXOverMoveTime { get; set; } = s_straight;
    public Curve positionYOverMoveTime { get; set; } = s_straight;
    public Curve scaleOverLifeTime { get; set; } = s_growing;

    /// <summary>
    /// Lets the children fly out of the middle, one after another. Calls back when the last one has landed; a later call takes over.
    /// </summary>
    public void ArrangeFromCenterWithTween(Action? pCallback = null)
    {
        Tween.KillAll(InstanceId);
        var children = ActiveChildren;
        if (children.Count == 0) pCallback?.Invoke();
        var places = PlacesFor(children.Count);
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            var place = places[i];
            var last = i == children.Count - 1;
            var item = child.Owner.Get<ITweenItem>();
            child.AnchoredPosition = Vector2.Zero;
            child.LocalScale = Vector3.Zero;
            Tween.Share(tweenDuration, share =>
            {
                child.AnchoredPosition = place * new Vector2(positionXOverMoveTime.Evaluate(share), positionYOverMoveTime.Evaluate(share));
                child.LocalScale = new(scaleOverLifeTime.Evaluate(share));
                if (enableRotation) child.LocalAngle = AngleOf(place) * share;
            }).SetDelay(emitInterval * i).SetUnscaled().SetTag(InstanceId).SetTarget(child.Owner)
                .OnStart(() => item?.OnStart())
                .OnComplete(() =>
                {
                    if (last) pCallback?.Invoke();
                    item?.OnFinish();
                });
        }
    }

    protected override void AfterPlacing(IReadOnlyList<UiRect> children)
    {
        foreach (var child in children) child.LocalAngle = enableRotation ? AngleOf(child.AnchoredPosition) : 0;
    }

    private static float AngleOf(Vector2 place) => float.RadiansToDegrees(MathF.Atan2(place.Y, place.X));

    /// <summary>From right to left, the outer arc first.</summary>
    protected override Vector2[] PlacesFor(int count)
    {
        var outer = count switch
        {
            < 5 => count,
            < 9 => 5,
            < 11 => 6,
            _ => count * 2 / 3,
        };
        return [.. Arc(outer, radius), .. Arc(count - outer, radius - radiusStep)];
    }

    private IEnumerable<Vector2> Arc(int count, float distance)
    {
        var step = maxDegree is > 0 and <= 360 ? maxDegree / Math.Max(1, count - 1) : 360f / count;
        if (maxDegreeBetween > 0) step = MathF.Min(step, maxDegreeBetween);
        var first = centerOnTop ? 90 - step * (count - 1) / 2 : startDegree;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(first + step * i));
            yield return new(distance * cos, distance * sin);
        }
    }
}
