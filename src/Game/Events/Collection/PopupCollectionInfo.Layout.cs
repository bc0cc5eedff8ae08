/*
 * Lays out the introduction popup: a card that sets a heap of the week's item beside the grand
 * prize, then the progress, the rule text and the play button. Build only places the parts;
 * Refresh gives the item pictures their sprite and fills the prize.
 */
namespace LiveOps.UI;

public sealed partial class PopupCollectionInfo
{
    private readonly CollectionProgress m_progress = CollectionProgress.Build(780);
    private readonly RewardView m_finalReward = RewardView.Build(170);
    private readonly JustButton m_btnPlay =
        Theme.Button("", width: 560, height: 160).Named("Collect in a level").Localize(LocalizationCommon.Play);
    /// <summary>A heap of this week's item.</summary>
    private readonly Image[] m_items =
    [
        Ui.Icon(150).At(-300, -70).Angle(16),
        Ui.Icon(150).At(-70, -80).Angle(-14),
        Ui.Icon(260).At(-190, 30),
    ];

    /// <summary>
    /// The parts stack within a height of 1250: card from 130 to 590, progress from 616 to 744,
    /// text from 796 to 966, button from 994. A change to one height has to be carried on to those
    /// below.
    /// </summary>
    public static SceneObject Build()
    {
        var popup = new PopupCollectionInfo();
        var card = Theme.Card(CardColor.Violet, 800, 460, beamsAt: new(-190, 20)).Top(130).Follows(2);
        foreach (var item in popup.m_items) card.With([item]);
        // The last item is the largest and is added after the other two, so the one that bobs lies
        // in front.
        popup.m_items[^1].Owner.Add(new Bobbing());
        card.With([
            Theme.Aura(330).At(210, 50),
            popup.m_finalReward.At(210, 56),
            Theme.Tag("", TagColor.Red, 310, 64).At(210, -120).Localize(LocalizationCommon.Grand_Prize),
        ]);
        return Theme.Popup(popup, "", 940, 1250, [
            card,
            popup.m_progress.Top(616),
            Ui.Text("", 44, TextStyle.Body).Height(170).FillWidth(80).Top(796).Localize(LocalizationCommon.Collection_Rule_msg),
            popup.m_btnPlay.Bottom(96).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Collection_Title).Owner;
    }
}
