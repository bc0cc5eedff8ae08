/*
 * Shows the week's item, a progress bar and the next reward, for both the ladder panel and the
 * introduction popup. Refresh reads the saved count and passes it to Show, which fills icon and
 * reward, writes the count through ShowCount and lets ShowIfCompleted overwrite it when the week
 * is done. The countdown and the language listener start when the view is enabled.
 */
namespace LiveOps.UI;

/// <summary>The collection at a glance: this week's item, a bar that leads to the next reward, and the time that is left.</summary>
public sealed class CollectionProgress : Component, INeedsRect
{
    private const float PlateSide = 128;

    public ProgressBar m_progressBar { get; private init; } = null!;
    /// <summary>
    /// The panel and the popup copy this sprite for their own pictures, so they must refresh this
    /// view first.
    /// </summary>
    public Image m_imgArchivedItem { get; } = Ui.Icon(100);
    /// <summary>The next milestone's icon and amount.</summary>
    public RewardView FutureReward { get; } = RewardView.Build(92);
    public Label m_txtDuration { get; private init; } = null!;

    private static QuestsModel m_questsModel => DataManager.Instance.QuestsModel;

    public static CollectionProgress Build(float width)
    {
        var clock = Theme.Clock(222, 56).Bottom(-32).Shift(10, 0);
        // The bar is 16 wider than the space between the two side plates, so that its ends tuck 8
        // under each. A width of 760 gives 760 - 256 + 16 = 520.
        var view = new CollectionProgress { m_progressBar = Theme.Bar(width - 2 * PlateSide + 16, 58), m_txtDuration = clock.label };
        view.m_progressBar.imgProgressValue!.Sprite = Art.Get("bar-green");
        Ui.Box("Progress", width, PlateSide).With([
            view,
            Ui.Picture("bar-plate", width - 80, 100),
            view.m_progressBar.Shift(0, 3),
            clock,
            Ui.Picture("side-violet", PlateSide).Left().Owner.With([view.m_imgArchivedItem]),
            Ui.Picture("side-teal", PlateSide).Right().Owner.With([view.FutureReward]),
        ]);
        return view;
    }

    /// <summary>Shows the saved progress.</summary>
    public void Refresh() => Show(m_questsModel.GetCollectionProgress());

    /// <summary>Shows the saved item and reward with the given progress, or a full bar when every milestone is claimed.</summary>
    public void Show((int Have, int Need) progress)
    {
        var week = m_questsModel.data.collection;
        m_imgArchivedItem.Sprite = AssetsCollection.Instance.GetCollectionItemIcon(week.itemIdx);
        var milestone = m_questsModel.GetCurCollectionMilestone();
        FutureReward.SetActive(milestone != null);
        if (milestone != null) FutureReward.Init(milestone);
        // A surplus is capped: 12 gathered of 10 needed reads 10/10.
        ShowCount(Math.Min(progress.Have, progress.Need), progress.Need);
        // Must come last, since ShowCount has just written fill and text that a finished week
        // replaces.
        ShowIfCompleted();
    }

    /// <summary>
    /// Takes a fraction, so a count can glide: 3.6 of 10 fills .36 of the bar and reads 4/10. A
    /// need of zero leaves the bar empty instead of dividing by it.
    /// </summary>
    public void ShowCount(float have, int need)
    {
        m_progressBar.FillAmount = need > 0 ? have / need : 0;
        m_progressBar.txtValue!.Text = $"{MathF.Round(have)}/{need}";
    }

    protected override void OnEnabled()
    {
        m_txtDuration.CountDown(static () => TimeHelper.GetSecondsTillLocal(m_questsModel.data.collection.endTime));
        // The completed text is written as a plain string, so it has to be fetched again when the
        // language changes.
        LocalizationsManager.OnLanguageChanged += ShowIfCompleted;
        ShowIfCompleted();
    }

    protected override void OnDisabled() => LocalizationsManager.OnLanguageChanged -= ShowIfCompleted;

    private void ShowIfCompleted()
    {
        if (!m_questsModel.data.collection.end) return;
        m_progressBar.FillAmount = 1;
        m_progressBar.txtValue!.Text = LocalizationCommon.Get(LocalizationCommon.Completed);
    }
}
