/*
 * Shows the blitz's milestones as a scrolling column of views beside one upright progress bar.
 * Init makes a view for each configured milestone and sizes the column to fit them. While enabled,
 * the panel listens for blitz changes, and Refresh redraws the bar and the views from the model.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Lists all milestones of the blitz along a line that fills from the top. It pays nothing.</summary>
public sealed class PanelBlitzMilestone : AnimatedPanelController
{
    private const float Step = 196, Margin = 20;

    private readonly List<BlitzMilestone> m_milestoneViews = [];
    private readonly SceneObject m_column = Ui.Box("Column", 1040, 1);
    private readonly ProgressBar m_currentItemProgress = BlitzParts.Bar(84, 84, FillOrigin.Up).At(BlitzMilestone.NodeX, 0);
    private ScrollView m_scrollView = null!;

    private static BlitzModel Model => DataManager.Instance.BlitzModel;

    public static SceneObject Build()
    {
        var panel = new PanelBlitzMilestone();
        panel.m_column.With([panel.m_currentItemProgress.FillHeight(Margin + Step / 2 - 30)]);
        panel.m_scrollView = Ui.Scroll(panel.m_column, 1040, 1200).FillHeight(0, LeaguePanel.BoardTop + 40);
        panel.m_scrollView.Owner.Add(new FadeIn());
        return Theme.FullPanel(panel, BlitzParts.Ground(), [
            BlitzParts.Kitchen(out _),
            panel.m_scrollView,
            Theme.Sign("blitz-sign").Localize(BlitzTexts.Milestones),
        ]).Owner;
    }

    /// <summary>Milestone i stands at i on the line, which fills from the last one paid towards the next.</summary>
    public void Refresh()
    {
        // The bar spans the gaps between milestones, so 5 of them give a Max of 4; a single one
        // still gets 1, to avoid an empty range.
        var count = Model.GetBlitzMilestones().Count;
        m_currentItemProgress.Active(count > 0);
        m_currentItemProgress.Max = Math.Max(count - 1, 1);
        // With 2 paid and 30 of 60 points, the value is 2 - 1 + 0.5 = 1.5, halfway from the second
        // milestone to the third. Before the first is paid the sum is at most 0, so the bar stays
        // empty.
        m_currentItemProgress.Value = Model.GetCurrentBlitzMilestone() is { } next
            ? Math.Max(Model.data.milestoneStep - 1 + Math.Clamp(Model.data.milestoneProgress / MathF.Max(next.pointRequired, 1), 0, 1), 0)
            : m_currentItemProgress.Max;
        foreach (var view in m_milestoneViews) view.Refresh();
    }

    protected override void Init()
    {
        foreach (var row in Model.GetBlitzMilestones())
        {
            // The count is read before the view is added, so it is the row's index: tops at 20,
            // 216, 412.
            var view = BlitzMilestone.Build().Top(Margin + m_milestoneViews.Count * Step).Copy(m_column, active: true);
            view.Init(row);
            m_milestoneViews.Add(view);
        }
        m_column.Height(m_milestoneViews.Count * Step + 2 * Margin);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<BlitzChangedEvent>(OnBlitzChanged);
        // Changes raised while the panel was disabled went unheard, so it catches up here.
        Refresh();
        // Leaves two steps above the next milestone: for index 5 the offset is 3 * 196 = 588.
        var aboveNext = (Model.data.milestoneStep - 2) * Step;
        m_scrollView.ScrollDownTo(aboveNext);
    }

    protected override void OnFrame()
    {
        foreach (var view in m_milestoneViews)
            view.SetVisibility(WorldPoint.Contains(m_scrollView.Rect, WorldPoint.ToScreen(view.Transform)));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<BlitzChangedEvent>(OnBlitzChanged);
    }

    private void OnBlitzChanged(BlitzChangedEvent e) => Refresh();
}
