namespace LiveOps.UI;

// The three things that show the progress and move together: the strip behind the reached rows, the gold on the track, the XP bar.
public sealed partial class PanelBattlePass
{
    private int m_progressBgDisplayedLevel = 1;
    private int m_progressBarDisplayedLevel = 1;
    private int m_progressBarDisplayedXP;
    private bool m_trackHoldsScroll;

    private int RowCount => m_BpLevelViews.Count;

    /// <summary>Stops what is running and moves from one level to another. A duration of 0, or no way to go, draws at once.</summary>
    public void FillProgress(int totalExp, int fromLevel, int toLevel, float duration, float delay)
    {
        StopFilling();
        if (RowCount == 0) return;
        fromLevel = Math.Clamp(fromLevel, 1, RowCount);
        toLevel = Math.Clamp(toLevel, 1, RowCount);
        if (fromLevel == toLevel) duration = 0;
        AdjustProgressBar(toLevel, animated: duration > 0);
        FillProgressBg(fromLevel, toLevel, duration, delay);
        FillProgressBar(fromLevel, toLevel, duration, delay);
        FillSmallProgressBar(totalExp, fromLevel, toLevel, toLevel > fromLevel ? duration : 0, delay);
    }

    /// <summary>Scrolls the list as far as the track is filled.</summary>
    public void UpdateScrollPositionWithProgressBar()
    {
        if (RowCount < 2) return;
        m_scrollRect.Stop();
        m_scrollRect.Position = new(0, Math.Clamp(1 - m_progressBar.Value / m_progressBar.Max, 0, 1));
    }

    /// <summary>
    /// Scrolls on to the upper edge of a row, so that the list rests with a whole one at its top: the first in sight or, where the bank
    /// must stay in sight, the next.
    /// </summary>
    private void RestOnRow(float seconds)
    {
        var from = (1 - m_scrollRect.Position.Y) * m_scrollRect.Range.Y;
        var rows = from / BattlePassLevelView.Height;
        var above = (int)(m_progressBar.Value < m_progressBar.Max ? rows : MathF.Ceiling(rows));
        var to = above == 0 ? 0 : RowsEnd(above) - RowTop;
        var missing = MathF.Max(0, to - m_scrollRect.Range.Y);
        m_scrollRect.Content!.Owner.Height(m_scrollRect.Content.Height + missing);
        if (seconds <= 0) m_scrollRect.ScrollDownTo(to);
        else Tween.Share(seconds, share => m_scrollRect.ScrollDownTo(float.Lerp(from, to, share)))
            .SetEase(Ease.OutQuad).SetTag(m_progressBar).SetTarget(Owner).OnComplete(ReleaseScroll);
    }

    /// <summary>Places the rows, with room for the lock bar below this level's, and stretches the track along them.</summary>
    private void AdjustProgressBar(int level, bool animated)
    {
        var gap = level < RowCount ? LockBarHeight : 0;
        foreach (var (index, view) in m_BpLevelViews.Index())
        {
            var before = view.Rect.AnchoredPosition;
            var place = view.Top(RowsEnd(index) + (index >= level ? gap : 0)).Rect.AnchoredPosition;
            if (!animated || before == place) continue;
            view.Rect.AnchoredPosition = before;
            view.Rect.TweenAnchored(place, .3f).SetTag(m_progressBar);
        }

        var steps = (RowCount - 1) * BattlePassLevelView.Height;
        m_progressBar.Height(steps + gap).Top(RowsEnd(0) + BattlePassLevelView.Height / 2);
        m_progressBar.maxFillRatio = steps / Math.Max(1, steps + gap);
        m_bonusBank.Top(RowsEnd(RowCount) + gap + BankMargin);
        m_scrollRect.Content!.Owner.Height(RowsEnd(RowCount) + gap + BankRoom);
    }

    /// <summary>From the top of the list to the lower edge of so many rows.</summary>
    private static float RowsEnd(int rows) => ListMargin + rows * BattlePassLevelView.Height;

    /// <summary>The strip ends under the lock bar. At the last level it goes on behind the bank, as far as the list gives way.</summary>
    private float StripHeight(int level) => RowsEnd(level) + (level < RowCount ? LockBarHeight / 2 : BankRoom + Overscroll);

    private void FillProgressBg(int fromLevel, int toLevel, float duration, float delay)
    {
        if (duration <= 0)
        {
            ShowStrip(StripHeight(toLevel));
            PlaceLockBar(toLevel, animated: false);
            return;
        }

        var start = RowsEnd(fromLevel);
        var end = toLevel < RowCount ? StripHeight(toLevel) : RowsEnd(toLevel) + BankRoom;
        m_progressBgDisplayedLevel = fromLevel;
        m_lockBar.SetActive(false);
        ShowStrip(start);
        Tween.Share(duration, share => ShowStrip(float.Lerp(start, end, share))).SetEase(Ease.OutQuad).SetDelay(delay)
            .SetTag(m_progressBar).SetTarget(Owner).OnComplete(() =>
            {
                ShowStrip(StripHeight(toLevel));
                PlaceLockBar(toLevel, animated: true);
            });
    }

    private void ShowStrip(float height) => m_progressBg.Height(Overscroll + height);

    private void PlaceLockBar(int level, bool animated)
    {
        m_progressBgDisplayedLevel = level;
        m_lockBar.Top(RowsEnd(m_progressBgDisplayedLevel)).SetActive(level < RowCount);
        m_lockRope.Transform.LocalScale = animated ? new(0, 1, 1) : Vector3.One;
        if (!animated || level >= RowCount) return;
        m_lockRope.Transform.TweenScale(1, .6f).SetEase(Ease.InQuad).SetTag(m_progressBar);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_shelf_land);
    }

    private void FillProgressBar(int fromLevel, int toLevel, float duration, float delay)
    {
        m_progressBar.Max = RowCount - 1;
        m_progressBarDisplayedLevel = duration > 0 ? fromLevel : toLevel;
        ShowTrackAt(m_progressBarDisplayedLevel - 1);
        if (duration > 0 || toLevel > 1) UpdateScrollPositionWithProgressBar();
        RefreshRows();
        if (duration <= 0)
        {
            if (toLevel > 1) RestOnRow(seconds: 0);
            return;
        }

        m_trackHoldsScroll = m_scrollRect.Enabled;
        m_scrollRect.Enabled = false;
        Tween.Share(duration, share =>
        {
            ShowTrackAt(float.Lerp(fromLevel - 1, toLevel - 1, share));
            UpdateScrollPositionWithProgressBar();
        }).SetEase(Ease.OutQuad).SetDelay(delay).SetTag(m_progressBar).SetTarget(Owner).OnComplete(() => RestOnRow(.25f));
    }

    private void ShowTrackAt(float index)
    {
        m_progressBar.Value = index;
        m_progressBar.FillAmount = index / Math.Max(1, RowCount - 1);
        var level = (int)(index + .001f) + 1;
        if (level == m_progressBarDisplayedLevel) return;
        m_progressBarDisplayedLevel = level;
        RefreshRows();
        GetLevelView(level)?.PlayReached();
    }

    private void FillSmallProgressBar(int totalXP, int fromLevel, int toLevel, float duration, float delay)
    {
        m_progressBarDisplayedXP = totalXP;
        if (duration <= 0)
        {
            ShowSmallBar(toLevel, totalXP);
            return;
        }

        var fills = Sequence.Create().AppendInterval(delay);
        foreach (var level in Enumerable.Range(fromLevel, toLevel - fromLevel + 1))
        {
            var begin = level == fromLevel ? m_smallProgressBar.FillAmount : 0;
            var (filled, span) = Model.GetBar(level, totalXP);
            var end = level < RowCount ? filled / (float)span : 1;
            fills.AppendCallback(() => ShowSmallBar(level, totalXP));
            fills.Append(Tween.Share(duration / (toLevel - fromLevel + 1),
                share => m_smallProgressBar.FillAmount = float.Lerp(begin, end, share)).SetEase(Ease.Linear));
        }
        fills.SetTag(m_progressBar).SetTarget(Owner);
    }

    private void ShowSmallBar(int level, int totalXP)
    {
        var (filled, span) = Model.GetBar(level, totalXP);
        var isLast = level >= RowCount;
        m_smallProgressBar.Max = span;
        m_smallProgressBar.Value = filled;
        m_smallProgressBar.FillAmount = isLast ? 1 : filled / (float)span;
        m_smallProgressBar.Rank = level;
        m_smallProgressBar.txtValue!.Text = isLast ? "MAX" : $"{filled}/{span}"; // last, because the value writes a text of its own
    }

    private void StopFilling()
    {
        Tween.KillAll(m_progressBar);
        ReleaseScroll();
    }

    /// <summary>Gives the list back only when the track took it: the tutorial holds it too.</summary>
    private void ReleaseScroll()
    {
        if (m_trackHoldsScroll) m_scrollRect.Enabled = true;
        m_trackHoldsScroll = false;
    }
}
