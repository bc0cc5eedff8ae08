using System.Collections;

namespace LiveOps.UI;

/// <summary>Carries a copy of a reward's picture along a short route: to the middle of the screen, then to its counter.</summary>
public sealed partial class TweenItemOnWayPoints : Component, INeedsRect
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
}
