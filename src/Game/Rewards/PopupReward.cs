/*
 * Fans out the rewards, waits, then unlocks the popup for a tap. Reveal starts from Init when the
 * popup is on screen, otherwise from OnEnabled. Dismissing, hiding or reusing the popup leads to
 * Claim, which runs the callback.
 */
using System.Collections;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Presents a list of rewards that have already been granted.</summary>
public sealed class PopupReward : RewardPopupBase
{
    private const float LookTime = 1;

    private readonly Label m_txtOccasion = Ui.Text("", 50, TextStyle.Gold).Named("Occasion").Size(900, 170).At(0, 560);
    private Routine? m_reveal;
    private bool m_showedRewards;
    private Action? m_onClaim;

    public static SceneObject Build()
    {
        var popup = new PopupReward();
        return popup.LayAlone(Title(), popup.m_txtOccasion, popup.m_txtTapToOpen);
    }

    /// <param name="pRewards">The granted rows.</param>
    /// <param name="pOnClaim">Runs once, when the popup is dismissed or given other rewards.</param>
    /// <param name="pOccasion">Stands below the title.</param>
    public void Init(RewardConfig[] pRewards, Action? pOnClaim = null, string pOccasion = "")
    {
        // Settles the previous callback before the new one overwrites it; otherwise a second Init
        // would lose it.
        Claim();
        m_showedRewards = false;
        m_onClaim = pOnClaim;
        m_txtOccasion.Text = pOccasion;
        Prepare(pRewards);
        m_txtTapToOpen.SetActive(false);
        if (IsOnScreen) Reveal();
    }

    public void Claim()
    {
        // The field is cleared before the call, so a callback that comes back here through Init or
        // Back cannot run twice.
        var claim = m_onClaim;
        m_onClaim = null;
        claim?.Invoke();
    }

    public override void Back()
    {
        if (IsLocked || !Displayed) return;
        Claim();
        base.Back();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FadeBackdropIn(1);
        // m_showedRewards keeps the same rewards from being revealed again when the popup is
        // re-enabled.
        if (!m_showedRewards && IsLocked) Reveal();
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        HandOver(m_rewards);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        if (!Displayed) Claim(); // else it comes back with other rewards
    }

    private void Reveal()
    {
        m_reveal?.Stop();
        m_reveal = StartRoutine(IESpawnRewards());
    }

    private IEnumerator IESpawnRewards()
    {
        m_showedRewards = true;
        yield return IEFanOut();
        yield return Pause.UnscaledSeconds(LookTime);
        m_txtTapToOpen.SetActive(true);
        Lock(false);
        this.AnswerOnAutoPlay(Back, .5f);
    }
}
