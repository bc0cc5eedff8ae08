/*
 * Hides the pictures while the popup enters, then swells them in one at a time, .25 seconds apart,
 * holding the lock until IEIntroduction has run through; OnDisabled settles whatever an
 * interrupted run leaves.
 */
using System.Collections;

namespace Orlexia.MagicCauldron;

/// <summary>The rules: pictures with a line each, which pop in one after another. A tap anywhere closes it once all are there.</summary>
public partial class MagicCauldronPopupInfo : Popup
{
    private const float BackdropAlpha = 155 / 255f;
    private const float Gap = .25f;

    protected override async Task StartEnter()
    {
        await base.StartEnter();
        foreach (var part in m_introductions) part.SetActive(false);
    }

    protected override void EndEnter()
    {
        base.EndEnter();
        StartRoutine(IEIntroduction());
        btnBack.TweenFade(BackdropAlpha, 1).From(0f);
    }

    protected override void OnDisabled()
    {
        // Completing the tween, not just stopping it, leaves each picture at full size.
        // IEIntroduction takes LocalScale as the size to swell to, so a half-grown picture would
        // stay small in the next showing.
        foreach (var part in m_introductions) Tween.KillAll(part, complete: true);
        Tween.KillAll(btnBack);
        btnBack.SetAlpha(0);
        SetLocked(false);
    }

    protected virtual IEnumerator IEIntroduction()
    {
        SetLocked(true);
        foreach (var part in m_introductions)
        {
            part.Transform.SwellIn(part.Transform.LocalScale);
            part.SetActive(true);
            yield return Pause.Seconds(Gap);
        }
        SetLocked(false);
    }
}
