/*
 * Runs the ladder screen. Init creates and places a row for each configured milestone and sizes
 * the ladder to match. BeforeShowing subscribes to collection events, refreshes the head and the
 * line, and scrolls to the player's place; the rows listen for the same event themselves, so
 * Refresh leaves them alone.
 */
namespace LiveOps.UI;

/// <summary>The collection's whole ladder of milestones, below this week's progress.</summary>
public sealed partial class PanelCollection : PanelController
{
    public const float FILL_HEIGHT_PER_LEVEL = 275;

    private static QuestsModel m_questsModel => DataManager.Instance.QuestsModel;
    private static IReadOnlyList<CollectionMilestoneConfig> Milestones => m_questsModel.CollectionMilestoneRemoteConfig.configs;
    /// <summary>
    /// Counts the current milestone as well as the claimed ones: at milestone 3, rows 1 to 3 count.
    /// </summary>
    private static int ReachedCount => Milestones.Count(static row => row.milestone <= m_questsModel.data.collection.milestone);

    public void Refresh()
    {
        m_currentItemProgress.Refresh();
        // Copied after the progress view has refreshed, as that call sets the sprite.
        m_emblem.Sprite = m_currentItemProgress.m_imgArchivedItem.Sprite;
        UpdateProgressFill();
    }

    /// <summary>
    /// The line starts at 24 - 137.5 = -113.5. Two reached milestones give it 550, so it ends at
    /// 436.5, the middle of the second row (24 + 275 + 137.5).
    /// </summary>
    public void UpdateProgressFill() => progressImage.Rect.Height = FILL_HEIGHT_PER_LEVEL * ReachedCount;

    public void BtnInfo_Pressed() => HomeUIRoot.PanelHome?.ShowPanelCollectionInfo();

    public void OnCollectionUpdated(CollectionUpdatedEvent e) => Refresh();

    protected override void Init()
    {
        m_archiveItemViews.Free();
        foreach (var (i, milestone) in Milestones.Index())
        {
            var view = m_archiveItemViews.Obtain(m_ladder);
            view.Init(milestone);
            view.At(0, 0).Top(ListMargin + i * FILL_HEIGHT_PER_LEVEL);
            view.SetActive(true);
        }
        m_ladder.Height(2 * ListMargin + Milestones.Count * FILL_HEIGHT_PER_LEVEL);
        // The same reckoning as the fill, so the track ends in the middle of the last row.
        m_track.Rect.Height = Milestones.Count * FILL_HEIGHT_PER_LEVEL;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += BtnInfo_Pressed;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        EventDispatcher.AddListener<CollectionUpdatedEvent>(OnCollectionUpdated);
        Refresh();
        // Brings the last claimed row to the top, with the current one below it. At milestone 5
        // that is (5 - 2) * 275 = 825, where row 4 begins; at milestones 1 and 2 the list stays at
        // its start.
        var lastClaimedRow = Math.Max(0, ReachedCount - 2) * FILL_HEIGHT_PER_LEVEL;
        // Capped by the scroll range, so that the last milestones don't pull the ladder past its
        // end.
        m_ladder.Top(-MathF.Min(lastClaimedRow, m_scrollRectMask.Range.Y));
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        EventDispatcher.RemoveListener<CollectionUpdatedEvent>(OnCollectionUpdated);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Covers a panel that is destroyed while still shown; the dispatcher would otherwise keep
        // a reference to it.
        EventDispatcher.RemoveListener<CollectionUpdatedEvent>(OnCollectionUpdated);
    }

    protected override void OnFrame()
    {
        // Tests a single point of each row, so a row whose edge still shows may already have its
        // sparkle at rest.
        foreach (var view in m_archiveItemViews)
            view.SetVisibility(WorldPoint.Contains(m_scrollRectMask.Rect, WorldPoint.ToScreen(view.Transform)));
    }
}
