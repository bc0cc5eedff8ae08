using System.Collections;

namespace Vantle.UI;

/// <summary>Arranges children on one or two arcs above its centre, and can fan them out there: rewards out of a chest.</summary>
public sealed class UICircleArranger : AlignmentUI
{
    private const float SameRotation = .999999f;
    private static readonly Curve s_straight = Curve.Lines((0, 0), (1, 1));
    private static readonly Curve s_growing = Curve.Smooth((0, 0), (.7f, 1.15f), (1, 1));

    /// <summary>Marks the fan's tweens. Other placements let them run, or children would stay half grown and callers would wait.</summary>
    [NotCopied] private readonly object _fanTag = new();
    private Action? _onLanded;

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

    protected override bool IsMoving => base.IsMoving || Tween.IsTweening(_fanTag);

    /// <summary>
    /// Lets the children fly out of the middle, one after another, and calls back when the last one has landed. A later call takes
    /// over a fan that is under way, with its callback.
    /// </summary>
    public void ArrangeFromCenterWithTween(Action? pCallback = null)
    {
        _onLanded = Tween.IsTweening(_fanTag) ? _onLanded + pCallback : pCallback;
        Tween.KillAll(_fanTag);
        StopMoving();
        CalculatePositions();
        for (var i = 0; i < m_children.Count; i++)
            Emit(m_children[i], m_childrenNewPosition[i], emitInterval * i, isLast: i == m_children.Count - 1);
        if (m_children.Count == 0) ReportLanding();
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
        var places = new Vector2[count];
        ArrangeTargetsOnCircle(places.AsSpan(..outer), radius);
        ArrangeTargetsOnCircle(places.AsSpan(outer..), radius - radiusStep);
        return places;
    }

    protected override void AfterPlacing()
    {
        foreach (var child in m_children) child.Rotation = RotationAt(PositionOf(child));
    }

    private void CalculatePositions()
    {
        Init();
        RefreshPositions();
    }

    private void ArrangeTargetsOnCircle(Span<Vector2> places, float distance)
    {
        var count = places.Length;
        var step = maxDegree is > 0 and <= 360 ? maxDegree / Math.Max(1, count - 1) : 360f / count;
        if (maxDegreeBetween > 0) step = MathF.Min(step, maxDegreeBetween);
        var first = centerOnTop ? 90 - step * (count - 1) / 2 : startDegree;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(first + step * i));
            places[i] = new(distance * cos, distance * sin);
        }
    }

    private void Emit(Transform child, Vector3 place, float delay, bool isLast)
    {
        var item = child.Owner.Get<ITweenItem>();
        var startRotation = child.Rotation;
        if (enableRotation) Fly(share => Turn(child, startRotation, RotationAt(place), share));
        Put(child, Vector3.Zero);
        child.LocalScale = Vector3.Zero;
        Fly(share =>
        {
            Put(child, place * new Vector3(positionXOverMoveTime.Evaluate(share), positionYOverMoveTime.Evaluate(share), 0));
            if (scaleOverLifeTime.Length > 0) child.LocalScale = new(scaleOverLifeTime.Evaluate(share));
        }).SetDelay(delay).OnStart(() => item?.OnStart()).OnComplete(() =>
        {
            if (isLast) ReportLanding();
            item?.OnFinish();
        });

        Tween Fly(Action<float> apply) => Tween.Share(tweenDuration, apply).SetUnscaled().SetTag(_fanTag).SetTarget(child.Owner);
    }

    private void ReportLanding()
    {
        var callback = _onLanded;
        _onLanded = null;
        callback?.Invoke();
    }

    private Quaternion RotationAt(Vector3 place) =>
        enableRotation ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(place.Y, place.X)) : Quaternion.Identity;

    /// <summary>A child whose place has no rotation keeps its own.</summary>
    private static void Turn(Transform child, Quaternion from, Quaternion to, float share)
    {
        if (Quaternion.Dot(to, Quaternion.Identity) <= SameRotation) child.Rotation = Quaternion.Slerp(from, to, share);
    }

    // Ways onto the arcs other than the fan: along them from one end, or straight from where the children stand.

    /// <summary>Lets all children walk along the arcs from their right end, or their left, each as far as its place. Game time.</summary>
    public void ArrangeFromEdgeWithTween(bool leftToRight)
    {
        StopMoving();
        CalculatePositions();
        var positions = m_childrenNewPosition;
        if (leftToRight) Array.Reverse(positions);
        var rotations = Array.ConvertAll(positions, RotationAt);
        for (var i = 0; i < m_children.Count; i++)
        {
            Put(m_children[i], positions[0]);
            m_children[i].Rotation = rotations[0];
            Run(MoveToPosition(m_children[i], positions, rotations, i));
        }
    }

    /// <summary>Moves the children to their new places in real time, after some came or went. Turning starts from upright.</summary>
    public void RefreshTargetPositionsWithTween()
    {
        StopMoving();
        CalculatePositions();
        var targets = m_children;
        var from = targets.ConvertAll(PositionOf);
        var to = m_childrenNewPosition;
        Tween.Share(tweenDuration, share =>
        {
            for (var i = 0; i < targets.Count; i++)
            {
                Put(targets[i], Vector3.Lerp(from[i], to[i], share));
                Turn(targets[i], Quaternion.Identity, RotationAt(to[i]), share);
            }
        }).SetUnscaled().SetTag(InstanceId).SetTarget(Owner);
    }

    /// <summary>The same evenly and in game time, each child turning on from the angle that it has. Ends after one frame.</summary>
    public IEnumerator IERefreshTargetPositions()
    {
        StopMoving();
        CalculatePositions();
        for (var i = 0; i < m_children.Count; i++) Run(RefreshOneTargetPosition(m_children[i], i));
        yield return null;
    }

    private IEnumerator RefreshOneTargetPosition(Transform target, int index) =>
        Hop(target, m_childrenNewPosition[index], RotationAt(m_childrenNewPosition[index]), tweenDuration);

    private IEnumerator MoveToPosition(Transform target, Vector3[] positions, Quaternion[] rotations, int endIndex)
    {
        for (var i = 0; i <= endIndex; i++) yield return Hop(target, positions[i], rotations[i], tweenDuration / positions.Length);
    }

    private IEnumerator Hop(Transform target, Vector3 position, Quaternion rotation, float seconds)
    {
        var startPosition = PositionOf(target);
        var startRotation = target.Rotation;
        for (var elapsed = 0f; elapsed < seconds; elapsed += Time.Delta)
        {
            Put(target, Vector3.Lerp(startPosition, position, elapsed / seconds));
            Turn(target, startRotation, rotation, elapsed / seconds);
            yield return null;
        }
        Put(target, position);
        Turn(target, startRotation, rotation, 1);
    }
}
