/*
 * Fills a ladder row from its milestone's config and derives its look from the week's saved
 * progress. Init stores the config and writes the fixed texts and icons once; Refresh then only
 * compares milestone numbers, and runs again on each collection event and whenever the row is
 * enabled, which makes up for events missed while it was disabled.
 */
namespace LiveOps.UI;

/// <summary>One milestone on the collection's ladder: locked, being filled, or claimed.</summary>
public sealed partial class CollectionItemView : Component, INeedsRect
{
    private CollectionMilestoneConfig? m_config;

    private static QuestsModel m_questsModel => DataManager.Instance.QuestsModel;

    public void Init(CollectionMilestoneConfig pConfig)
    {
        m_config = pConfig;
        m_txtLevel.Text = $"{pConfig.milestone}";
        RewardParts.ShowIcon(m_imgRwIcon, pConfig);
        m_txtRwValue.Text = pConfig.GetRewardStrValue();
        m_txtPrice.Text = $"{pConfig.requiredNumber}";
        if (m_questsModel.CollectionMilestoneRemoteConfig.configs.LastOrDefault() == pConfig) m_imgRwBg.Sprite = m_sptFinalRwBg;
        Refresh();
    }

    public void Refresh()
    {
        // OnEnabled can come before Init has set a config; there is nothing to compare yet.
        if (m_config is not { milestone: var own }) return;
        var week = m_questsModel.data.collection;
        // With the week at milestone 3, rows 1 and 2 are claimed, 3 is current and 4 is locked.
        // Once the week has ended, the last row counts as claimed too, though no later milestone
        // follows it.
        var isClaimed = own < week.milestone || week.end;
        m_goLock.SetActive(week.milestone < own);
        m_goActivated.SetActive(week.milestone >= own);
        m_goCompleted.SetActive(isClaimed);
        // This switches the object by state, while SetVisibility switches the component by
        // scrolling, so neither overwrites the other.
        m_availableEffect.SetActive(week.milestone == own && !isClaimed);
        m_imgItem.Sprite = AssetsCollection.Instance.GetCollectionItemIcon(week.itemIdx);
    }

    /// <summary>The sparkle of the current milestone rests while its row is scrolled out of sight.</summary>
    public void SetVisibility(bool visible) => m_availableEffect.Enabled = visible;

    public void OnCollectionUpdated(CollectionUpdatedEvent e) => Refresh();

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<CollectionUpdatedEvent>(OnCollectionUpdated);
        Refresh();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<CollectionUpdatedEvent>(OnCollectionUpdated);
}
