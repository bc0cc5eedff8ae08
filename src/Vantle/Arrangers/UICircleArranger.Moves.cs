using System.Collections;

namespace Vantle.UI;

// Ways onto the arcs other than the fan: along them from one end, or straight from where the children stand.
public sealed partial class UICircleArranger
{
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
