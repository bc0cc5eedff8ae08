using System.Collections;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// A popup that presents rewards which the caller has already granted. They stand on an arc, and fly into their counters when
/// the popup closes.
/// </summary>
public abstract partial class RewardPopupBase : PanelController
{
    protected const float BackdropAlpha = 155 / 255f;
    /// <summary>From this many rewards on, there is a second arc.</summary>
    private const int Crowd = 6;

    [NotCopied] private readonly List<RewardViewWithFX> m_shown = [];
    /// <summary>Rewards that gave way to new ones before the popup closed. They still fly with those.</summary>
    [NotCopied] private readonly List<RewardConfig> m_replaced = [];
    private bool m_isHandedOver;

    protected RewardConfig[] m_rewards { get; private set; } = [];
    /// <summary>The views of the current rewards, in their order.</summary>
    protected IReadOnlyList<RewardViewWithFX> ShownViews => m_shown;

    /// <summary>False while it closes: rewards that come then are shown when it opens again.</summary>
    protected bool IsOnScreen => Owner.ActiveInHierarchy && !m_isHiding;

    protected RewardPopupBase() => enableFXTransition = true;

    /// <summary>Everything fades but the rewards that have yet to fly.</summary>
    protected override IEnumerator IE_HideFX() =>
        ModalAnimations.FadeOut(Owner.Children.Where(part => m_isHandedOver || part != m_rwViewsAlignment.Owner));

    protected override void AfterHiding()
    {
        base.AfterHiding();
        foreach (var part in Owner.Children) part.Get<CanvasGroup>()?.Alpha = 1;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_rewardOpenFx.SetActive(false);
        Tween.KillAll(m_imgBg);
        m_imgBg.SetAlpha(0);
    }

    /// <summary>Takes new rewards, not shown yet, and locks the popup until they have been seen.</summary>
    protected void Prepare(RewardConfig[]? rewards)
    {
        if (!m_isHandedOver) m_replaced.AddRange(m_rewards);
        m_isHandedOver = false;
        m_rewards = rewards ?? [];
        foreach (var view in m_rewardViews) Tween.KillAll(view.Owner);
        m_rewardViews.Free();
        m_shown.Clear();
        Lock(true);
    }

    protected void FadeBackdropIn(float seconds)
    {
        Tween.KillAll(m_imgBg);
        m_imgBg.SetAlpha(0);
        m_imgBg.TweenFade(BackdropAlpha, seconds).SetUnscaled();
    }

    /// <summary>Lights the rays and throws stars.</summary>
    protected void PlayBurst()
    {
        m_rewardOpenFx.SetActive(false);
        m_rewardOpenFx.SetActive(true);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
    }

    /// <summary>One view for each reward, in the middle of the arranger.</summary>
    protected void CreateViews()
    {
        m_rwViewsAlignment.At(0, m_arcY + (m_rewards.Length >= Crowd ? m_crowdLift : 0));
        foreach (var reward in m_rewards)
        {
            var view = m_rewardViews.Obtain(m_rwViewsAlignment.Owner);
            view.Owner.SetAsFirstSibling(); // the arranger fills its arc from the right
            view.Init(reward);
            view.SetZoom(ZoomFor(m_rewards.Length), isCrowded: m_rewards.Length >= Crowd);
            view.SetActive(true);
            m_shown.Add(view);
        }
    }

    /// <summary>The burst, and the rewards fanning out of it. Ends when the last one has landed.</summary>
    protected IEnumerator IEFanOut()
    {
        PlayBurst();
        CreateViews();
        var landed = false;
        m_rwViewsAlignment.ArrangeFromCenterWithTween(() => landed = true);
        yield return Pause.Until(() => landed);
    }

    /// <summary>Sends the rewards from their views to the counters.</summary>
    protected void HandOver(RewardConfig[] rewards)
    {
        this.PopupRoot()?.TweenRewards([.. rewards, .. m_replaced], [.. m_shown.Select(static view => view.ImgIcon.Rect)]);
        m_replaced.Clear();
        m_isHandedOver = true;
    }
}
