/*
 * Folds and unfolds the shop's extra offer lines with an animation of height, scroll position and
 * line scale. Switching the toggle calls ResizeMoreOffers, which lays the list out in its final
 * state to measure it, puts the old height back and then animates towards the measured values.
 * Layout fitting and scrolling are off meanwhile and come back on completion or when a new resize
 * stops the old one.
 */
namespace LiveOps.UI;

// The list grows and shrinks when its toggle is switched.
public sealed partial class ShopContent
{
    private const float m_offerScaleDuration = .2f;
    private const float m_offerScaleInterval = .05f;

    private Sequence? m_resizeTween;

    /// <summary>The lines that come and go with the toggle, from the top down.</summary>
    public List<SceneObject> GetAnimatedOffers() =>
    [
        .. TopLinesOnSale().Skip(ALWAYS_VISIBLE_COUNT)
            .Concat(m_moreOffers.Skip(m_promotedMoreOfferCount))
            .OrderBy(static line => line.SiblingIndex),
    ];

    /// <summary>
    /// Each line starts .05 s after the one above: four lines take .2 + 3 * .05 = .35 s. Max keeps
    /// an empty list at .2 s.
    /// </summary>
    public float CalculateResizeDuration() => m_offerScaleDuration + m_offerScaleInterval * Math.Max(0, GetAnimatedOffers().Count - 1);

    /// <summary>Null when no top offer is on sale.</summary>
    public UiRect? GetLastAlwaysVisibleOffer() => TopLinesOnSale().Take(ALWAYS_VISIBLE_COUNT).LastOrDefault()?.Rect;

    /// <summary>The list's position that brings the foot of this line to the top of the view, as far as the list can scroll.</summary>
    public float CalculateScrollTargetTop(UiRect? target)
    {
        if (target == null) return 0;
        var foot = target.LocalPosition.Y + target.LocalArea.Min.Y;
        var range = MathF.Max(0, m_offersContainer.Height - m_scrollRect.Viewport.Height);
        // With the container's top at 0, a foot at -500 asks for 500, but a list 1400 high in a
        // view of 1000 stops at 400.
        return Math.Clamp(m_offersContainer.LocalArea.Max.Y - foot, 0, range);
    }

    public void ResizeMoreOffers(bool show)
    {
        StopResizing();
        var lines = GetAnimatedOffers();
        var oldHeight = m_offersContainer.Height;
        // The final state is applied only to measure height and scroll target, so the old height
        // must be read before this.
        foreach (var line in lines) SetLineActive(line, show);
        m_layout.Rebuild();
        var newHeight = m_offersContainer.Height;
        var scrollTarget = show && lines.Count > 0 ? CalculateScrollTargetTop(GetLastAlwaysVisibleOffer()) : 0;

        // The fitter would overwrite the animated height, and the scroll view could move the list
        // against the position tween.
        m_contentSizeFitter.Enabled = false;
        m_offersContainer.Height = oldHeight;
        m_scrollRect.Stop();
        m_scrollRect.Enabled = false;

        var seconds = CalculateResizeDuration();
        var resize = Tween.Share(seconds, share => m_offersContainer.Height = float.Lerp(oldHeight, newHeight, share));
        m_resizeTween = Sequence.Create()
            .Append(resize.SetEase(Ease.OutQuad))
            .Join(m_offersContainer.TweenAnchoredY(scrollTarget, seconds).SetEase(Ease.OutQuad));
        for (var i = 0; i < lines.Count; i++)
        {
            // Lines being hidden were switched off for measuring and must be active again to be
            // seen shrinking.
            lines[i].Scale(show ? 0 : 1).SetActive(true);
            var scale = lines[i].Transform.TweenScale(show ? 1 : 0, m_offerScaleDuration).SetEase(show ? Ease.OutBack : Ease.InBack);
            m_resizeTween.Insert(i * m_offerScaleInterval, scale);
        }
        m_resizeTween.SetUnscaled().SetTarget(this).OnComplete(() =>
        {
            ApplyToggleState(show);
            RestoreResizeState();
            m_layout.Rebuild();
            m_offersContainer.AnchoredPosition = new(0, scrollTarget);
            m_scrollRect.Stop();
        });
    }

    private void TogMoreOffers_ValueChanged(bool isOn) => ResizeMoreOffers(isOn);

    private void RestoreResizeState()
    {
        m_contentSizeFitter.Enabled = true;
        m_scrollRect.Enabled = true;
    }

    private void StopResizing()
    {
        m_resizeTween?.Kill();
        m_resizeTween = null;
        RestoreResizeState();
    }

    /// <summary>
    /// Evaluated lazily, so each call splits fixed from folding lines by what is on sale at that
    /// moment.
    /// </summary>
    private IEnumerable<SceneObject> TopLinesOnSale() =>
        m_topOffers.Where(static offer => offer.IsOnSale).Select(static offer => offer.target!);
}
