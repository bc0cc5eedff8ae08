namespace LiveOps.UI;

// Which steps stand in the slots. Positions count among the steps that are shown; empty steps have none.
public sealed partial class PanelEndlessSale
{
    private readonly List<EndlessSaleStepItem> m_activeViews = [];
    private readonly List<int> m_visibleSteps = [];
    /// <summary>The position of the current step.</summary>
    private int m_cursor;
    /// <summary>The position that stands in the first slot.</summary>
    private int m_windowStart;

    /// <summary>Null when the step is not in a slot.</summary>
    public EndlessSaleStepItem? GetView(int stepIndex) => m_activeViews.Find(view => view.StepIndex == stepIndex);

    /// <summary>Null when the position is not in a slot.</summary>
    public EndlessSaleStepItem? ActiveViewAt(int cursor) => m_activeViews.ElementAtOrDefault(cursor - m_windowStart);

    public void BuildLadder()
    {
        CollectVisibleSteps();
        RebuildWindow();
    }

    private void OnEndlessSaleChanged(EndlessSaleChangedEvent e)
    {
        CollectVisibleSteps();
        var target = CursorOf(Model.data.stepIndex);
        if (target <= m_cursor || m_activeViews.Count == 0 || !Owner.ActiveInHierarchy)
        {
            RebuildWindow();
            Refresh();
            return;
        }

        if (m_advanceRoutine != null) PlaceWindow(m_cursor); // the cards of an interrupted advance are between their slots
        m_advanceRoutine = StartRoutine(m_deferAdvance ? IEAdvanceAfterRewards(target) : IEAdvance(target));
        RefreshActionButton();
    }

    private void CollectVisibleSteps()
    {
        if (m_visibleSteps.Count > 0) return;
        m_visibleSteps.AddRange(Enumerable.Range(0, Model.TotalSteps).Where(static i => !EndlessSaleModel.IsEmptyStep(Model.GetStep(i))));
    }

    private int CursorOf(int stepIndex) => m_visibleSteps.Count(visible => visible < stepIndex);

    /// <summary>
    /// The current step stands in the first slot, until the end of the ladder is in the last. Once all are taken, the last ones move up to
    /// make room for the notice.
    /// </summary>
    private int WindowStartOf(int cursor)
    {
        var places = cursor < m_visibleSteps.Count ? m_slots.Count : PlacesOfTheEnd;
        return Math.Clamp(cursor, 0, Math.Max(0, m_visibleSteps.Count - places));
    }

    private void RebuildWindow() => PlaceWindow(CursorOf(Model.data.stepIndex));

    private void PlaceWindow(int cursor)
    {
        KillAnimations();
        m_activeViews.Clear();
        m_stepViews.Free();
        m_cursor = cursor;
        m_windowStart = WindowStartOf(cursor);
        for (var slot = 0; slot < m_slots.Count && m_windowStart + slot < m_visibleSteps.Count; slot++)
            ObtainView(m_visibleSteps[m_windowStart + slot], m_slots[slot]);
    }

    /// <summary>Takes a card from the pool, puts it at a place and appends it to the active ones.</summary>
    private EndlessSaleStepItem ObtainView(int stepIndex, Vector3 place)
    {
        var view = m_stepViews.Obtain(m_viewsRoot).Named($"Step {stepIndex + 1}");
        Tween.KillAll(view.Owner);
        view.Scale(1).SetActive(true);
        view.Transform.LocalPosition = place;
        view.onActionClicked = OnStepActionClicked;
        view.Init(Model.GetStep(stepIndex), stepIndex);
        m_activeViews.Add(view);
        return view;
    }

    private void KillAnimations()
    {
        m_deferAdvance = false;
        m_advanceRoutine?.Stop();
        m_advanceRoutine = null;
        foreach (var view in m_stepViews)
        {
            Tween.KillAll(view.Owner);
            view.Scale(1);
        }
    }
}
