namespace LiveOps.Data;

// The weekly window and the clock of the step on offer.
public sealed partial class EndlessSaleModel
{
    /// <summary>Set by the developers' options: a week that was already played may open once more.</summary>
    private bool m_mayRepeatWeek;

    private bool IsStepOverdue => !IsLadderCompleted && data.step.endAt >= 1 && Now >= data.step.endAt && data.step.endAt < data.weekEndAt;

    /// <summary>Whether the time lies inside the span in which the sale is held at all.</summary>
    public bool IsInConfigWindow(int now) =>
        RemoteConfig != null && now >= Schedule.startAt && (Schedule.endAt < 1 || now < Schedule.endAt);

    /// <summary>Catches up with the calendar after a load, a pause or new remote values.</summary>
    public void LoadEndlessSale()
    {
        if (KeepWeekCurrent() && IsStepOverdue) ExpireStep();
    }

    public void UpdateTimers(int elapsedSeconds)
    {
        if (KeepWeekCurrent() && data.step.UpdateTime(elapsedSeconds) && IsStepOverdue) ExpireStep();
    }

    /// <summary>Opens this week's window. False when the sale is locked, is already open, or this week's window is over.</summary>
    public bool TryStartWeek()
    {
        var now = Now;
        if (!Enabled || !IsUnlocked || data.running || !IsInConfigWindow(now)) return false;
        var start = Schedule.GetWindowStart(TimeHelper.UnixTimestampToDateTime(now)).ToUnixTimestampInt();
        var end = start + Schedule.WindowDurationSeconds;
        if (now >= end) return false;

        var isNew = m_mayRepeatWeek;
        if (!isNew)
        {
            // A week that the clock comes back to goes on as it was left, and gives no free step again.
            if (m_pastRounds.Turn(LiveOpsFeature.EndlessSale, data, data.weekStartAt, start) is not { } saved) return false;
            if (saved.Length > 0) data.Load(saved);
            isNew = start != data.weekStartAt;
        }
        m_mayRepeatWeek = false;

        data.weekStartAt = start;
        data.weekEndAt = end;
        data.running = true;
        if (isNew) BeginLadder();
        OfferStep(now);
        NotifyChanged();
        return true;
    }

    private void BeginLadder()
    {
        data.weekIndex++;
        data.activatedAtLevel = m_playerProgress.Level;
        ReturnToFirstStep();
        m_playerProgress.AddLiveOpsAttemptNumber(LiveOpsFeature.EndlessSale);
    }

    public void CloseWeek()
    {
        if (data.running && !IsLadderCompleted) TrackEvent(PLACEMENT_EXPIRED, StepNumber);
        data.running = false;
        ClearStepClock();
        NotifyChanged();
    }

    /// <summary>The step on offer was not taken in time: the ladder starts again.</summary>
    public void ExpireStep()
    {
        TrackEvent(PLACEMENT_EXPIRED, StepNumber);
        ReturnToFirstStep();
        StartStepClock(Now);
        NotifyChanged();
    }

    public void SkipEmptySteps()
    {
        while (data.stepIndex < TotalSteps && IsEmptyStep(CurrentStep)) data.stepIndex++;
    }

    public void StartStepClock(int now)
    {
        var duration = Schedule.stepDuration;
        data.step.startAt = now;
        data.step.endAt = duration > 0 && duration < data.weekEndAt - now ? now + duration : data.weekEndAt;
    }

    /// <summary>Closes a week that is over and opens one that is due. True when the week that was open goes on.</summary>
    private bool KeepWeekCurrent()
    {
        if (!Enabled || !IsUnlocked) return false;
        if (data.running && (Now < data.weekStartAt || Now >= data.weekEndAt || !IsInConfigWindow(Now))) CloseWeek();
        if (data.running) return true;
        TryStartWeek();
        return false;
    }

    private void ReturnToFirstStep()
    {
        data.stepIndex = 0;
        data.buyInWeek = 0;
        data.consumedSteps.Clear();
        SkipEmptySteps();
    }

    private void ClearStepClock()
    {
        data.step.startAt = 0;
        data.step.endAt = 0;
    }
}
