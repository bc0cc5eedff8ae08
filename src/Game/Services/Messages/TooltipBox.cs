namespace LiveOps.UI;

/// <summary>A tooltip that points at a target. It closes at a tap beside it, or when its target goes.</summary>
public abstract class TooltipBox : Component
{
    private const float PopTime = .2f, Overlap = .2f, Margin = 44, EdgeOfScreen = 16, ArrowHeight = 50;
    private readonly CanvasGroup m_group = new();
    private readonly Image m_arrow = Ui.Picture("tip-arrow", height: ArrowHeight);
    private UiRect? m_target;
    private bool m_upOrDown;
    private float m_scale = 1;
    private int m_shownInFrame;

    /// <summary>The paper.</summary>
    protected SceneObject m_container { get; } = Ui.Box("Paper").With(new Image("tip"));

    protected TooltipBox(string name) => Ui.Box(name, 1, 1).Off().With(this, m_group, m_container, m_arrow);

    /// <param name="contentSize">Of what stands on the paper.</param>
    /// <param name="pTarget">The thing to point at, wherever it moves; none puts the paper in the middle of the screen.</param>
    /// <param name="upOrDown">Above the thing, or below it.</param>
    /// <param name="widest">A wider tooltip shrinks to this width.</param>
    protected void Show(Vector2 contentSize, UiRect? pTarget, bool upOrDown, float widest = float.PositiveInfinity)
    {
        Rect.SizeDelta = contentSize + new Vector2(2 * Margin);
        m_scale = MathF.Min(1, widest / Rect.SizeDelta.X);
        m_target = pTarget;
        m_upOrDown = upOrDown;
        m_shownInFrame = Time.FrameNumber;
        m_arrow.Owner.SetActive(pTarget != null);
        m_arrow.Angle(upOrDown ? 0 : 180);
        Owner.SetActive(true);
        Place();

        Tween.KillAll(this);
        m_group.Alpha = 0;
        Transform.LocalScale = Vector3.Zero;
        Transform.TweenScale(m_scale, PopTime).SetEase(Ease.OutBack).SetUnscaled().SetTag(this);
        m_group.TweenAlpha(1, PopTime).SetUnscaled().SetTag(this);
    }

    public virtual void Hide()
    {
        Owner.SetActive(false);
        m_target = null;
    }

    protected override void OnFrame()
    {
        // The press that asked for it does not count.
        var isTapBeside = Input.PointerWentDown && Time.FrameNumber != m_shownInFrame && !WorldPoint.Contains(Rect, Input.PointerPosition);
        var isTargetGone = m_target != null && (m_target.Owner.IsDestroyed || !m_target.Owner.ActiveInHierarchy);
        if (isTapBeside || isTargetGone) Hide();
        else Place();
    }

    /// <summary>Keeps the tooltip on the screen, with its arrow at the target.</summary>
    private void Place()
    {
        if (m_target == null)
        {
            Rect.AnchoredPosition = Vector2.Zero;
            return;
        }
        var screen = (UiRect)Rect.Parent!;
        var seen = WorldPoint.ScreenArea(m_target);
        var target = Area.FromCorners(WorldPoint.ToLocal(screen, new(seen.X, seen.Y)), WorldPoint.ToLocal(screen, seen.Max));
        var size = Rect.SizeDelta * m_scale;
        var side = m_upOrDown ? 1 : -1;
        var room = MathF.Max(0, (screen.LocalArea.Width - size.X) / 2 - EdgeOfScreen);
        var x = Math.Clamp(target.Center.X, -room, room);
        Rect.AnchoredPosition = new(x, target.Center.Y + side * (target.Height * (.5f - Overlap) + (size.Y + ArrowHeight * m_scale) / 2));
        m_arrow.At((target.Center.X - x) / m_scale, -side * (Rect.SizeDelta.Y / 2 + ArrowHeight * .2f));
    }
}
