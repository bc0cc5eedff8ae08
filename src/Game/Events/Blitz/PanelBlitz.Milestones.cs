using System.Collections;

namespace LiveOps.UI;

// The bar that fills with new points, and pays each milestone that it reaches. The panel cannot be closed meanwhile.
public sealed partial class PanelBlitz
{
    public const float MILESTONE_FILL_DURATION = .6f;

    private Routine? m_milestoneClaimRoutine;

    /// <summary>Null after the last milestone.</summary>
    private static BlitzMilestoneConfig? DisplayedRow => Blitz.GetBlitzMilestones().ElementAtOrDefault(Blitz.data.displayedStep);

    /// <summary>Shows the milestone that the player saw last, without motion.</summary>
    public void RefreshProgressBar()
    {
        var row = DisplayedRow;
        m_milestoneGroup.SetActive(row != null);
        m_completed.SetActive(row == null);
        if (row == null) return;
        m_rewardView.SetActive(true);
        m_rewardView.Init(row);
        ShowProgress(Math.Min(Blitz.data.displayedProgress, row.pointRequired), row);
    }

    public void TryStartProgressAnimation()
    {
        var saved = Blitz.data;
        var isUpToDate = saved.displayedStep == saved.milestoneStep && saved.displayedProgress == saved.milestoneProgress;
        if (!IsAnimating && !isUpToDate && DisplayedRow != null) m_milestoneClaimRoutine = StartRoutine(IEAnimateProgress());
    }

    private void ShowProgress(float points, BlitzMilestoneConfig row)
    {
        m_progressBar.Max = row.pointRequired;
        m_progressBar.Value = points;
        m_txtProgress.Text = $"{MathF.Round(points)}/{row.pointRequired}";
    }

    private IEnumerator IEAnimateProgress()
    {
        var hadEnded = Blitz.HasEnded;
        Lock(true);
        try
        {
            yield return null; // the caller stores this routine before a claim raises the changed event
            yield return IECatchUp(Blitz.data);
        }
        finally
        {
            // Also when a claim throws or home is left: the panel must never stay locked.
            m_milestoneClaimRoutine = null;
            Lock(false);
        }
        if (Blitz.HasEnded != hadEnded) Refresh();
    }

    private IEnumerator IECatchUp(BlitzData saved)
    {
        while (DisplayedRow is { } row)
        {
            var isPaid = saved.displayedStep < saved.milestoneStep;
            var start = saved.displayedProgress;
            var target = isPaid ? row.pointRequired : Math.Min(saved.milestoneProgress, row.pointRequired);
            if (start < target) yield return IEOver(MILESTONE_FILL_DURATION, t => ShowProgress(float.Lerp(start, target, t), row));
            saved.displayedProgress = target;
            if (target < row.pointRequired) yield break;
            if (!isPaid) yield return IEClaim(row);
            saved.displayedStep++;
            saved.displayedProgress = 0;
            RefreshProgressBar();
        }
    }

    private IEnumerator IEClaim(BlitzMilestoneConfig row)
    {
        if (Blitz.ClaimNextBlitzMilestone() is not { } rewards) yield break;
        Blitz.TrackMilestoneClaim(row);
        if (TweenFXManager.Instance is not { } flights) yield break;
        var hasRisen = false;
        flights.CloneAndTweenItemFloatUp(m_rewardView.Owner, m_rewardView.Transform, rewards, () => hasRisen = true);
        m_rewardView.SetActive(false); // until the next milestone's
        if (row.type == IDs.RwType.r_InfDuration) EventDispatcher.Raise(new RefreshCurrencyViewEvent([IDs.Currency.c_Live]));
        yield return Pause.Until(() => hasRisen);
    }
}
