using Runtime.Common.UI;

namespace LiveOps.UI;

/// <summary>Two buttons that jump to the ends of a long list. They fade in while the player scrolls, and out again afterwards.</summary>
public sealed class LeaderboardScrollButtons : Component, INeedsRect
{
    private OptimizedVerticalScrollViewPadded m_scrollView = null!;
    private CanvasGroup m_btnTop = null!;
    private CanvasGroup m_btnBottom = null!;
    private float m_hideTimer;
    /// <summary>Null after a build, whose jump to its first row is no scrolling.</summary>
    private float? m_lastOffset;

    public float m_visibleAlpha { get; set; } = .8f;
    /// <summary>Alpha in a second.</summary>
    public float m_fadeSpeed { get; set; } = 4;
    public float m_hideDelay { get; set; } = 2;
    public float m_userScrollVelocityThreshold { get; set; } = 50;

    /// <summary>It fills its parent, with one button at the upper and one at the lower edge.</summary>
    public static LeaderboardScrollButtons Build(OptimizedVerticalScrollViewPadded list)
    {
        var buttons = new LeaderboardScrollButtons { m_scrollView = list };
        Ui.Box("Scroll buttons").With([
            buttons,
            buttons.m_btnTop = Arrow("To the top", 90).Top(16),
            buttons.m_btnBottom = Arrow("To the bottom", -90).Bottom(16),
        ]);
        return buttons;

        static CanvasGroup Arrow(string name, float angle)
        {
            var button = Theme.IconButton("icon-arrow-right", width: 130, height: 110).Named(name).At(150, 0);
            button.Owner.Find("Face/icon-arrow-right")!.Angle(angle);
            return button.Owner.Add(new CanvasGroup());
        }
    }

    public void Show() => m_hideTimer = m_hideDelay;

    public void HideImmediate()
    {
        m_hideTimer = 0;
        SetAlpha(m_btnTop, 0);
        SetAlpha(m_btnBottom, 0);
    }

    protected override void OnCreated()
    {
        m_btnTop.Get<Button>()!.Clicked += () => m_scrollView.ScrollToTop(tween: true);
        m_btnBottom.Get<Button>()!.Clicked += () => m_scrollView.ScrollToBot(tween: true);
        m_scrollView.onRowsBuilt += () => m_lastOffset = null;
        m_btnTop.Get<Button>()!.Clicked += Show;
        m_btnBottom.Get<Button>()!.Clicked += Show;
    }

    protected override void OnEnabled()
    {
        m_scrollView.onContentUpdated += OnScrollChanged;
        HideImmediate();
    }

    protected override void OnDisabled() => m_scrollView.onContentUpdated -= OnScrollChanged;

    protected override void OnFrame()
    {
        m_hideTimer = MathF.Max(m_hideTimer - Time.UnscaledDelta, 0);
        var scroll = m_scrollView.scrollView;
        var shown = m_hideTimer > 0 && scroll.Range.Y > 1;
        Fade(m_btnTop, shown && scroll.Position.Y < .99f);
        Fade(m_btnBottom, shown && scroll.Position.Y > .01f);
    }

    /// <summary>The wheel gives the view no velocity, so the speed is measured.</summary>
    private void OnScrollChanged()
    {
        var offset = m_scrollView.container.AnchoredPosition.Y;
        var way = MathF.Abs(offset - (m_lastOffset ?? offset));
        m_lastOffset = offset;
        if (way > m_userScrollVelocityThreshold * Time.UnscaledDelta && !m_scrollView.IsAnimating) Show();
    }

    private void Fade(CanvasGroup button, bool shown)
    {
        var step = m_fadeSpeed * Time.UnscaledDelta;
        SetAlpha(button, Math.Clamp(shown ? m_visibleAlpha : 0, button.Alpha - step, button.Alpha + step));
    }

    private static void SetAlpha(CanvasGroup button, float alpha)
    {
        button.Alpha = alpha;
        button.SetActive(alpha > 0);
    }
}
