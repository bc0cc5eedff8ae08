/*
 * Animates the gathering of players before a race. IE_ShowFX empties the heap, runs the base
 * animation, reveals the avatars built by Heap() one at a time with a running count, and then
 * brings in the button to continue.
 */
using System.Collections;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The hundred players of a new win-streak race gather at the start, the player first.</summary>
public sealed partial class PopupWinStreakRaceReady : AnimatedPanelController, ILeadsOn
{
    protected override IEnumerator IE_ShowFX()
    {
        m_playerAvatars.Free();
        // False sorts before true, so the negated test puts the player first and leaves the others
        // in their order. Missing records become an empty list and a count of 0/0.
        var records = (PanelHome.CompetitionModel.GetWinStreakRaceRecords().records ?? []).OrderBy(static r => !r.IsMyRecord).ToList();
        m_txtPlayersCount.Text = $"0/{records.Count}";
        ShowGathered(false);
        yield return base.IE_ShowFX();

        // The heap holds 36 avatars, so with 100 records the count climbs to 36/100 and then jumps
        // to 100/100.
        for (var i = 0; i < Math.Min(records.Count, m_playerAvatars.Count); i++)
        {
            var view = m_playerAvatars[i];
            view.Show(records[i]);
            view.SetActive(true);
            view.Transform.TweenPunchScale(view.Transform.LocalScale * .1f, .3f).SetUnscaled().SetTag(view.Owner.InstanceId);
            m_txtPlayersCount.Text = $"{i + 1}/{records.Count}";
            if (i % 2 == 0) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
            yield return Pause.Seconds(i == 0 ? 1 : .05f);
        }
        m_txtPlayersCount.Text = $"{records.Count}/{records.Count}";
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_order_complete);
        ShowGathered(true);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        if (GameDirector.IsInAutoPlayMode) Back();
    }

    private void ShowGathered(bool gathered)
    {
        btnBack.SetActive(gathered);
        m_txtMessage.Localize(gathered ? LocalizationCommon.Win_Streak_Race_Intro_4 : LocalizationCommon.Win_Streak_Race_Search);
    }
}
