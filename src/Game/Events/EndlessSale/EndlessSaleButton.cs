/*
 * Keeps the home button in step with the endless sale. Start, enabling and the sale's change event
 * all lead to Refresh, which chooses between lock, "finished" and a running countdown; the
 * countdown calls Refresh again when the week runs out.
 */
using System.Collections;
using Analytics;

namespace LiveOps.UI;

/// <summary>The endless sale's button on the main page: the week's countdown, and a badge while a free step waits.</summary>
public sealed class EndlessSaleButton : TeaseableFeatureButton
{
    private Routine? m_updateRoutine;

    private static EndlessSaleModel Model => Data.EndlessSaleModel;

    public static SceneObject Build() => new EndlessSaleButton().Lay(FeatureFace.Build("feature-endless", "side-teal"));

    protected override void OnCreated() => m_btnShowPopup.Clicked += BtnShowPopup_Pressed;

    protected override void OnStart() => Refresh();

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);
        Refresh();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);

    public void Refresh()
    {
        // Refresh can come several times in a row; stopping the old routine first keeps a single
        // countdown alive.
        m_updateRoutine?.Stop();
        if (!CheckUnlockStatus()) return;

        Face.ShowBadge(Model.IsActivated && !Model.IsCurrentStepPaid);
        if (Model.WeekCountdown <= 0) Face.ShowWord(LocalizationCommon.Finished, TagColor.Dark);
        else if (Owner.ActiveInHierarchy) m_updateRoutine = StartRoutine(IEUpdateCountdown());
    }

    protected override void ShowLock() => Face.ShowLockedInWords(UnlockLevel);

    private IEnumerator IEUpdateCountdown()
    {
        Face.ShowCountdown(static () => Model.WeekSecondsLeft);
        yield return Pause.While(static () => Model.WeekCountdown >= 1);
        // Cleared before Refresh, which would otherwise stop the very routine it is called from.
        m_updateRoutine = null;
        Refresh();
    }

    private void OnEndlessSaleChanged(EndlessSaleChangedEvent e) => Refresh();

    private void BtnShowPopup_Pressed()
    {
        // A locked button neither reports the click nor opens the panel.
        if (!IsUnlocked) return;
        var click = Feature_UI_TRACK.ClickAtHome("_open") with { placement = EndlessSaleModel.EventName };
        Guard.Run(() => Tracker.LogEvent(click), this);
        HomeUIRoot.PanelHome?.ShowPanelEndlessSale(queue: false);
    }
}
