using Analytics;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>A feature's popup that reports when it is seen and when the player closes it.</summary>
public abstract class ReportedPopup : AnimatedPanelController
{
    /// <summary>The feature's name in reports.</summary>
    protected abstract string ReportName { get; }

    protected virtual Feature_EVENTS_TRACK ShownReport => FeatureReports.Shown(ReportName);

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Tracker.LogEventLiveOps(ShownReport);
    }

    protected override void OnClosedByPlayer() => Tracker.LogEventLiveOps(FeatureReports.Closed(ReportName));
}
