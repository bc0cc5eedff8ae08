/*
 * Fills the introduction popup and leads on to a level. Refresh runs whenever the popup is enabled
 * and on each collection event while it stays so; it updates the progress view first and takes the
 * item's sprite from there. The play button closes the panels and acts as the main page's own.
 */
namespace LiveOps.UI;

/// <summary>Introduces the collection: what to gather, what the next and the last milestone pay, and the way into a level.</summary>
public sealed partial class PopupCollectionInfo : ReportedPopup
{
    protected override string ReportName => "Collection";

    private static QuestsModel m_questsModel => DataManager.Instance.QuestsModel;

    public void Refresh()
    {
        m_progress.Refresh();
        foreach (var item in m_items) item.Sprite = m_progress.m_imgArchivedItem.Sprite;
        var last = m_questsModel.CollectionMilestoneRemoteConfig.configs.LastOrDefault();
        // Without configured milestones there is no grand prize, and its view is hidden rather
        // than left with old content.
        m_finalReward.SetActive(last != null);
        if (last == null) return;
        m_finalReward.Init(last);
        // Init has already written an amount; all types but r_InfDuration replace it with the bare
        // number.
        if (last.type != IDs.RwType.r_InfDuration) m_finalReward.TxtValue.Text = $"{last.value}";
    }

    public void BtnPlay_Pressed()
    {
        HomeUIRoot.PanelHome?.PopAllPanels();
        HomeUIRoot.Instance?.PageMain.OnButtonPlayClicked();
    }

    public void OnCollectionUpdated(CollectionUpdatedEvent e) => Refresh();

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnPlay.Clicked += BtnPlay_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<CollectionUpdatedEvent>(OnCollectionUpdated);
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<CollectionUpdatedEvent>(OnCollectionUpdated);
    }
}
