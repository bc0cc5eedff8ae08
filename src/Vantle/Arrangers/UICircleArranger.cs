namespace Vantle.UI;

/// <summary>Children on one or two arcs above its middle, where they can fan out to: rewards out of a chest.</summary>
public sealed class UICircleArranger : AlignmentUI
{
    private static readonly Curve s_growing = Curve.Smooth((0, 0), (.7f, 1.15f), (1, 1));

    public float radius { get; set; } = 500;
    /// <summary>How much closer the inner arc is.</summary>
    public float radiusStep { get; set; } = 200;
    /// <summary>Degrees between neighbours, and those that an arc covers at most.</summary>
    public float maxDegreeBetween { get; set; } = 30;
    public float maxDegree { get; set; } = 90;
    public float tweenDuration { get; set; } = .4f;
    /// <summary>Seconds between the starts of neighbours.</summary>
    public float emitInterval { get; set; } = .03f;

    protected override void OnStart() => Align();

    /// <summary>Lets the children fly out of the middle, one after another. Calls back when the last one has landed.</summary>
    public void ArrangeFromCenterWithTween(Action? pCallback = null)
    {
        var children = ActiveChildren;
        if (children.Count == 0) pCallback?.Invoke();
        var places = PlacesFor(children.Count);
        for (var i = 0; i < children.Count; i++)
        {
            var (child, place, last) = (children[i], places[i], i == children.Count - 1);
            var item = child.Owner.Get<ITweenItem>();
            (child.AnchoredPosition, child.LocalScale) = (Vector2.Zero, Vector3.Zero);
            Tween.Share(tweenDuration, share =>
            {
                child.AnchoredPosition = place * share;
                child.LocalScale = new(s_growing.Evaluate(share));
            }).SetDelay(emitInterval * i).SetUnscaled().SetTarget(child.Owner)
                .OnStart(() => item?.OnStart())
                .OnComplete(() =>
                {
                    if (last) pCallback?.Invoke();
                    item?.OnFinish();
                });
        }
    }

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
        var step = MathF.Min(maxDegreeBetween, maxDegree / MathF.Max(1, count - 1));
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(90 + step * (i - (count - 1) / 2f)));
            yield return new(distance * cos, distance * sin);
        }
    }
}
