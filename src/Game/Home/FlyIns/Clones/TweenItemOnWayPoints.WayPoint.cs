using System.Collections;

namespace LiveOps.UI;

public sealed partial class TweenItemOnWayPoints
{
    /// <summary>One leg of a route.</summary>
    /// <param name="target">Where it ends; read once, when it starts.</param>
    public sealed record WayPoint(UiRect target)
    {
        private const float ShortestLeg = .15f;

        /// <summary>The mover's scale at the end; 0 keeps its scale.</summary>
        public float targetScale { get; init; }
        /// <summary>Picture units in a second.</summary>
        public int moveSpeed { get; init; } = 2000;
        // Shares of the way over the share of the time. Two different curves bend the way.
        public Curve posXCurve { get; init; } = Curve.Smooth((0, 0), (.5f, .25f), (1, 1));
        public Curve posYCurve { get; init; } = Curve.EaseInOut;
        /// <summary>Seconds to wait before it starts.</summary>
        public float delay { get; init; }
        public Action? onCompleted { get; init; }

        /// <summary>Moves something along this leg, and tells the share of its time in every frame.</summary>
        public IEnumerator IEMove(Transform mover, TweenMoveType moveType, Action<float>? onProgress = null)
        {
            if (delay > 0) yield return Pause.Seconds(delay);
            var path = new TweenItemSettings { moveType = moveType, posXOverMoveTime = posXCurve, posYOverMoveTime = posYCurve };
            var start = mover.LocalPosition.XY();
            var end = mover.Parent!.ToLocal(target.Position).XY();
            var startScale = mover.LocalScale;
            var duration = MathF.Max(ShortestLeg, Vector2.Distance(start, end) / moveSpeed);
            for (var share = 0f; share < 1;)
            {
                share = MathF.Min(1, share + Time.Delta / duration);
                mover.LocalPosition = new(path.PlaceAt(start, end, share), 0);
                if (targetScale > 0) mover.LocalScale = Vector3.Lerp(startScale, new(targetScale), share);
                onProgress?.Invoke(share);
                yield return null;
            }
            onCompleted?.Invoke();
        }
    }
}
