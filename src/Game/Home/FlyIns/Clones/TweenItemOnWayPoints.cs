using System.Collections;

namespace LiveOps.UI;

/// <summary>Carries a copy of a reward's picture along a short route: to the middle of the screen, then to its counter.</summary>
public sealed class TweenItemOnWayPoints : Component, INeedsRect
{
    public TweenMoveType moveType { get; set; }
    /// <summary>At least two: each flight replaces the second one's target.</summary>
    public List<WayPoint> wayPoints { get; private set; } = [];

    private SceneObject? m_cloned;
    private Action? m_onCompleted;

    /// <summary>The template.</summary>
    public static TweenItemOnWayPoints Build(UiRect middle)
    {
        var mover = new TweenItemOnWayPoints
        {
            wayPoints =
            [
                new(middle) { moveSpeed = 1700, targetScale = 2 },
                new(middle) { moveSpeed = 1700, targetScale = .7f, delay = .4f },
            ],
        };
        Ui.Box("Route", 1, 1).Off().With([mover, new CanvasGroup { BlocksPointer = false }]);
        return mover;
    }

    /// <summary>Takes a copy of the original. The route starts when this object is activated.</summary>
    public void Init(SceneObject pOriginal, Transform pMoveFrom, Action? pOnCompleted)
    {
        Transform.LocalScale = Vector3.One;
        Transform.Position = pMoveFrom.Position;
        m_onCompleted = pOnCompleted;
        m_cloned = pOriginal.CopyInPlace(Owner).At(0, 0);
    }

    protected override void OnEnabled()
    {
        if (m_cloned != null) StartRoutine(IEFollowRoute());
    }

    private IEnumerator IEFollowRoute()
    {
        try
        {
            foreach (var point in wayPoints) yield return point.IEMove(Transform, moveType);
        }
        finally
        {
            if (this.IsAlive()) Finish();
        }
    }

    private void Finish()
    {
        m_cloned?.Destroy();
        m_cloned = null;
        if (m_onCompleted != null) Guard.Run(m_onCompleted, this);
        this.SetActive(false);
    }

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
