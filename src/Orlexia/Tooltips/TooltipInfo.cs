namespace Orlexia.Shared.ToolTips;

/// <summary>
/// A text bubble that points at a target from above, or from below where there is no room. A press elsewhere or Escape closes it,
/// and so does another size of the window, which moves its target.
/// </summary>
public class TooltipInfo : TooltipBubble
{
    private const float DragPixels = 20;
    /// <summary>The least distance between the arrow and either side of the paper.</summary>
    private const float sizeMinEachSide = 110;

    private UiRect? _board;
    private Vector2 _pressPoint, _window;
    private bool _isWatching;

    private SceneObject _ArrowTop => _topArrowImage.Owner;
    private SceneObject _ArrowDown => _bottomArrowImage.Owner;

    internal static TooltipInfo Build()
    {
        var tooltip = new TooltipInfo();
        tooltip.Assemble(sideways: false);
        return tooltip;
    }

    /// <summary>A request while it is shown closes it instead.</summary>
    public virtual Task ShowTooltipAsync(Vector2 pPosT, Vector2 pPosB, string? pContent, UiRect? pBoard)
    {
        if (!m_Showed) SetText(pContent);
        return ShowTooltip(pPosT, pPosB, pBoard);
    }

    /// <summary>Shows the text that it has.</summary>
    public virtual async Task ShowTooltip(Vector2 pPosT, Vector2 pPosB, UiRect? pBoard)
    {
        if (m_Showed)
        {
            HideTooltip();
            return;
        }
        m_Showed = true;
        _window = Screen.Size;
        await Frames.Next(Owner.DestroyToken);
        if (!m_Showed) return;
        SetPosition(pPosT, pPosB);
        Animate(show: true);
        _board = pBoard;
        _pressPoint = Input.PointerPosition;
        _isWatching = true;
    }

    public virtual void SetPosition(Vector2 pPosT, Vector2 pPosB)
    {
        Unfold();
        var center = _Service.GetRectCanvas().Position.XY();
        var limit = _Service.GetLimit();
        var size = m_Bubble.Size * _Service.RatioCV;

        // The paper slides along its arrow to stay in view; only when that is not enough does the arrow leave the target.
        var overLeft = MathF.Max(0, center.X - limit.X - (pPosT.X - size.X / 2));
        var overRight = overLeft > 0 ? 0 : MathF.Max(0, pPosT.X + size.X / 2 - (center.X + limit.X));
        var wanted = .5f + (overRight - overLeft) / size.X;
        var margin = MathF.Min(.5f, sizeMinEachSide / m_Bubble.Width);
        var pivot = Math.Clamp(wanted, margin, 1 - margin);
        var isAbove = pPosT.Y + size.Y < center.Y + limit.Y;

        Transform.Position = (isAbove ? pPosT + new Vector2(size.X * (pivot - wanted), 0) : pPosB).WithZ();
        m_Bubble.Pivot = new(pivot, isAbove ? 0 : 1);
        m_Bubble.AnchoredPosition = Vector2.Zero;
        _ArrowTop.SetActive(!isAbove);
        _ArrowDown.SetActive(isAbove);
    }

    public virtual void HideTooltip()
    {
        if (_isWatching) Animate(show: false);
        m_Showed = false;
        _isWatching = false;
    }

    protected override void OnFrame()
    {
        if (m_Showed && Input.WentDown(Key.Escape)) HideTooltip(); // what the key opens or closes lies below
        if (!_isWatching) return;
        if (Input.PointerWentDown) _pressPoint = Input.PointerPosition;
        var isPressElsewhere = Input.PointerWentDown && !IsUnderPress(m_Bubble) && !IsUnderPress(_board);
        var isDrag = Input.PointerIsDown && Vector2.Distance(Input.PointerPosition, _pressPoint) > DragPixels;
        var isTargetGone = _board != null && (_board.Owner.IsDestroyed || !_board.Owner.ActiveInHierarchy);
        if (isPressElsewhere || isDrag || isTargetGone || Screen.Size != _window) HideTooltip();
    }

    private bool IsUnderPress(UiRect? rect) => rect != null && WorldPoint.Contains(rect, _pressPoint);
}
