/*
 * Seats the selected players on the track and moves them from row to row. SetPlayerSpots sets up a
 * standing at once, while IEHopToNextRow plays the step to the next row: it sends each visible
 * player to a seat or into a whirl. Both share the pooled avatars and whirls and go by the
 * players' scores.
 */
using System.Collections;

namespace LiveOps.UI;

// Seating, hopping and sinking.
public sealed partial class PanelWinStreakRace
{
    private const float HopSeconds = .5f;
    private const float HopHeight = 160;
    private const float SecondsBetweenHops = .1f;

    /// <summary>Seats the chosen players who have come this far on a row, and hides the pieces that lie behind them.</summary>
    public void SetPlayerSpots(int score)
    {
        score = Math.Clamp(score, 0, m_rtLevels.Count - 1);
        m_sinkAvatars.Free();
        foreach (var view in m_playerAvatars) Tween.KillAll(view.Owner);
        m_playerAvatars.Free();
        // The start stays in view. At score 3, rows 1 and 2 are hidden.
        for (var row = 0; row < m_rtLevels.Count; row++) m_rtLevels[row].Show(row == 0 || row >= score);

        var seated = 0;
        foreach (var record in m_selectedRecords.Where(record => record.Score >= score))
        {
            var view = m_playerAvatars.Obtain(m_rtLevels[score].SeatOf(seated++).Owner);
            view.Show(record);
            view.Scale(1).Angle(0).SetActive(true);
        }
    }

    /// <summary>The whirls nearest to a world position, the nearest first.</summary>
    public List<SinkAvatar> GetRandomSinkSpots(Vector3 position, int number) =>
        [.. m_sinkAvatars.OrderBy(hole => Vector3.Distance(hole.Transform.Position, position)).Take(number)];

    /// <summary>
    /// Takes the row that is left, which must not be the last. From row 2, a player with score 2
    /// falls and one with 3 or more hops on.
    /// </summary>
    private IEnumerator IEHopToNextRow(int row)
    {
        var next = m_rtLevels[row + 1];
        var views = m_playerAvatars.FindAll(static view => view.Owner.ActiveSelf);
        // Each player who falls takes a whirl of his own, so there must be at least as many whirls
        // as fallers.
        var holes = new Queue<SinkAvatar>(GetRandomSinkSpots(next.Spots[0].Position, views.Count(view => view.Score <= row)));
        var arrivals = 0;
        foreach (var view in views)
        {
            if (view.Score > row) HopToSeat(view, next, next.SeatOf(arrivals++));
            else HopIntoSoup(view, holes.Dequeue());
            yield return Pause.Seconds(SecondsBetweenHops);
        }
        if (row > 0) m_rtLevels[row].Sink();
    }

    private static void HopToSeat(AvatarView view, WinStreakRaceSpots row, UiRect seat)
    {
        Tween.KillAll(view.Owner, complete: true);
        // The new parent comes before the hop, because Hop converts the target into the parent's
        // space when it is called.
        view.Owner.SetParent(seat.Owner);
        view.Transform.TweenScale(1, HopSeconds);
        Hop(view, seat.Position).OnComplete(() =>
        {
            row.Dip();
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_cache_receive);
        });
    }

    /// <summary>
    /// The avatar passes from the air to the whirl it lands in, and back to the air, hidden, once
    /// it has sunk. Being inactive, it is left out of the next hop.
    /// </summary>
    private void HopIntoSoup(AvatarView view, SinkAvatar hole)
    {
        Tween.KillAll(view.Owner, complete: true);
        hole.SetActive(true);
        view.Owner.SetParent(m_air);
        view.Transform.TweenSpin(-360, HopSeconds);
        Hop(view, hole.Holder.Position).OnComplete(() =>
        {
            view.Owner.SetParent(hole.Holder.Owner);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle);
            hole.Sink(() =>
            {
                view.SetActive(false);
                view.Owner.SetParent(m_air);
            });
        });
    }

    private static Tween Hop(AvatarView view, Vector3 target) =>
        view.Transform.TweenLocalJump(view.Transform.Parent!.ToLocal(target), HopHeight, hops: 1, HopSeconds).SetEase(Ease.OutQuad);
}
