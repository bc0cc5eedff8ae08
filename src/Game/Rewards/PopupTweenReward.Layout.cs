/*
 * Builds the popup's object tree and supplies the two legs of the picture's flight, first to the
 * show point and later to m_endPoint. Both legs take their scale from ScaleFor and tie the
 * backdrop's darkness to the progress of the flight. HideControls clears the title and buttons
 * before the sequence turns on those it needs.
 */
using System.Collections;

namespace LiveOps.UI;

public sealed partial class PopupTweenReward
{
    private const float ShowY = 60, ShownSide = 320, Widest = 900;

    private readonly Image m_imgBackground = Theme.NightShade();
    private readonly Image m_txtCongrats = RewardPopupBase.Title();
    private readonly SceneObject m_feast = Ui.Box("Light").With([new FadeIn(), .. RewardPopupBase.Feast(ShowY)]);
    private readonly SceneObject m_pictureLayer = Ui.Box("Picture").With([new CanvasGroup { BlocksPointer = false }]);
    private readonly UiRect m_showPoint = Ui.Box("Show point", 1, 1).At(0, ShowY).Rect;
    private readonly Button m_btnClose = new();
    private readonly JustButton m_btnX2Reward = Theme.Button("", ButtonColor.Amber, 640, 168, before: "icon-video")
        .Named("Video").At(0, -520).Follows(0).Localize(LocalizationCommon.Claim_x2);
    private readonly JustButton m_btnSkipX2 = Theme.Button("", ButtonColor.Green, 420, 130)
        .Named("Skip").At(0, -710).Follows(0).Localize(LocalizationCommon.Claim);

    public static PopupTweenReward Build()
    {
        var popup = new PopupTweenReward();
        // Stays off until Init activates it.
        Ui.Box(nameof(PopupTweenReward)).Off().With([
            popup,
            new Image { Visible = false },
            popup.m_imgBackground,
            popup.m_feast.With([Theme.Aura(ShownSide * 1.85f).At(0, ShowY)]),
            popup.m_showPoint.Owner,
            popup.m_pictureLayer,
            popup.m_txtCongrats,
            Ui.Box("Close").With([popup.m_btnClose, new Image { Visible = false }, RewardPopupBase.Hint()]),
            popup.m_btnX2Reward,
            popup.m_btnSkipX2,
        ]);
        return popup;
    }

    private void HideControls()
    {
        m_btnClose.SetActive(false);
        m_btnX2Reward.SetActive(false);
        m_btnSkipX2.SetActive(false);
        m_txtCongrats.SetActive(false);
    }

    private IEnumerator IEMoveToShow(Transform picture)
    {
        m_feast.SetActive(false);
        var leg = new TweenItemOnWayPoints.WayPoint(m_showPoint) { moveSpeed = 1500, targetScale = ScaleFor(picture, ShownSide) };
        // The backdrop is fully dark halfway: a share of .25 gives .5 * .98 = .49, and from .5 on
        // it stays at .98.
        return leg.IEMove(picture, TweenMoveType.Liner, share => m_imgBackground.SetAlpha(MathF.Min(1, share * 2) * Darkness));
    }

    private IEnumerator IEMoveToHide(Transform picture)
    {
        m_feast.SetActive(false);
        var leg = new TweenItemOnWayPoints.WayPoint(m_endPoint) { moveSpeed = 1500, targetScale = ScaleFor(picture, 90) };
        // The reverse: .98 at the start, .49 at a share of .25, and clear from .5 on, so the
        // second half flies over the uncovered screen.
        return leg.IEMove(picture, TweenMoveType.Liner, share => m_imgBackground.SetAlpha(MathF.Max(0, 1 - share * 2) * Darkness));
    }

    /// <summary>Gives each reward of the picture this side, as far as the row of them fits.</summary>
    private static float ScaleFor(Transform picture, float side)
    {
        var size = picture.Owner.Rect.Size;
        // The tighter limit wins: a picture 300 wide and 100 high with side 320 could grow 3.2
        // times by height but only 900 / 300 = 3 by width, so it gets 3. Sizes below 1 count as 1,
        // which avoids dividing by zero.
        return MathF.Min(side / MathF.Max(1, size.Y), Widest / MathF.Max(1, size.X));
    }
}
