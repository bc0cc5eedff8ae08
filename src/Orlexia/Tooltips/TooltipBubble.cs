namespace Orlexia.Shared.ToolTips;

/// <summary>What all tooltips share: a slip of paper with a text and two arrows, which pops in and out and can be restyled.</summary>
public abstract class TooltipBubble : Component, INeedsRect
{
    /// <summary>From the point that an arrow touches to the edge of the paper.</summary>
    protected const float ArrowLength = 34;
    private const float MaxTextWidth = 620;
    private const float Margin = 38;
    private const string Show = "Show";
    private const string Hide = "Hide";

    protected IToolTipService _Service = null!;
    protected Label m_TxtContent = null!;
    /// <summary>The paper with room for the arrows around it. Its pivot is the point that the tooltip points at.</summary>
    protected UiRect m_Bubble = null!;
    protected bool m_Showed;
    /// <summary>At the top of a tooltip, or at the right of a message.</summary>
    protected Image _topArrowImage = null!;
    /// <summary>At the bottom of a tooltip, or at the left of a message.</summary>
    protected Image _bottomArrowImage = null!;
    private Image _bubbleImage = null!;
    private Animator _animator = null!;
    private CanvasGroup _group = null!;
    private (Sprite? Sprite, Vector2 Position)[]? _defaultArrows;

    public bool IsShowing => m_Showed;

    public void Init(IToolTipService service) => _Service = service;

    public void ApplySpriteOverrides(TooltipSpriteOverrideConfig? config)
    {
        if (config == null) return;
        _defaultArrows ??= [LookOf(_topArrowImage), LookOf(_bottomArrowImage)];
        if (config.OverrideBubble) _bubbleImage.Sprite = config.BubbleSprite;
        if (config.OverrideTopArrow) _topArrowImage.Sprite = config.TopArrowSprite;
        if (config.OverrideBottomArrow) _bottomArrowImage.Sprite = config.BottomArrowSprite;
        if (config.OverrideTopArrowOffset) _topArrowImage.Rect.AnchoredPosition = _defaultArrows[0].Position + config.TopArrowOffset;
        if (config.OverrideBottomArrowOffset)
            _bottomArrowImage.Rect.AnchoredPosition = _defaultArrows[1].Position + config.BottomArrowOffset;
        config.ApplyTo(m_TxtContent);

        static (Sprite?, Vector2) LookOf(Image arrow) => (arrow.Sprite, arrow.Rect.AnchoredPosition);
    }

    /// <summary>Puts the arrows back. Paper and text keep their last look.</summary>
    public void RestoreDefaults()
    {
        if (_defaultArrows is not [var top, var bottom]) return;
        Restyle(_topArrowImage, top.Sprite, top.Position);
        Restyle(_bottomArrowImage, bottom.Sprite, bottom.Position);
    }

    /// <param name="sideways">The arrows point left and right instead of up and down.</param>
    /// <param name="extra">What stands on the paper below the text.</param>
    protected void Assemble(bool sideways, UiPart extra = default)
    {
        var show = new AnimationClip(Show).Scale((0, .3f), (.13f, 1.06f), (.2f, 1)).Alpha((0, 0), (.08f, 1));
        var hide = new AnimationClip(Hide).Scale((0, 1), (.12f, 0));
        var arrows = sideways ? new Insets(ArrowLength, 0, ArrowLength, 0) : new Insets(0, ArrowLength, 0, ArrowLength);
        var paper = Ui.Column("Paper", 16).With([_bubbleImage = new Image("tip"), m_TxtContent = Ui.Text("", 40, TextStyle.Body), extra]);
        paper.Get<ColumnLayout>()!.Padding = new(Margin, Margin, Margin, Margin - 8);
        m_TxtContent.At(0, 0).Owner.Add(new LayoutSize());
        m_Bubble = Ui.Column("Bubble").With(paper).Rect;
        m_Bubble.Owner.Get<ColumnLayout>()!.Padding = arrows;
        _topArrowImage = Arrow(sideways ? new(1, 0) : new(0, -1), sideways ? 90 : 180);
        _bottomArrowImage = Arrow(sideways ? new(-1, 0) : new(0, 1), sideways ? -90 : 0);
        Ui.Box(GetType().Name, 1, 1).With([
            this,
            _group = new CanvasGroup { BlocksPointer = false },
            _animator = new Animator { Clips = [show, hide], Unscaled = true },
            m_Bubble.Owner.Off(),
            _topArrowImage,
            _bottomArrowImage,
        ]);

        // The tip of an arrow lies on the tooltip's own position.
        Image Arrow(Vector2 side, float angle)
        {
            var place = (sideways ? -side : side) * 25;
            return Ui.Picture("tip-arrow", height: 50).Angle(angle).At(place.X, place.Y).Off();
        }
    }

    /// <summary>Sets the text, and sizes the paper for it. A blank text takes no room.</summary>
    protected void SetText(string? text)
    {
        m_TxtContent.SetActive(!string.IsNullOrWhiteSpace(text));
        m_TxtContent.Text = text ?? "";
        m_TxtContent.Get<LayoutSize>()!.Preferred = m_TxtContent.PreferredSize(MaxTextWidth) + new Vector2(4);
    }

    /// <summary>Lays the paper out at its full size, so that it can be placed.</summary>
    protected void Unfold()
    {
        _animator.ResetPose();
        m_Bubble.Owner.SetActive(true);
        LayoutQueue.Rebuild(m_Bubble);
    }

    protected void Animate(bool show)
    {
        _group.BlocksPointer = show;
        _animator.Play(show ? Show : Hide);
    }

    private static void Restyle(Image arrow, Sprite? sprite, Vector2 position)
    {
        arrow.Sprite = sprite;
        arrow.Rect.AnchoredPosition = position;
    }
}
