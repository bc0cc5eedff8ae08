/*
 * Lays out three purchase tiers and runs their entrance. The first showing sorts the tiers and
 * subscribes to their claims, and from then on each claim sorts them again through Refresh. Each
 * showing then moves the tiers out and lets them in one by one before the base effect plays.
 */
using System.Collections;

namespace LiveOps.UI;

/// <summary>The popup of the weekend offer: three tiers that slide in one after another, with the sold-out ones last.</summary>
public sealed class PopupWeekendOffer : PopupSpecialOfferBase
{
    private const float SecondsBetweenTiers = .1f;

    private readonly List<WeekendOfferItem> m_weekendOfferItems = [];
    private bool m_sorted;

    public static PopupWeekendOffer Build()
    {
        var popup = new PopupWeekendOffer { m_offerType = IDs.Offer.offer_Weekend };
        popup.m_weekendOfferItems.AddRange(
            WeekendOfferItem.Build(0, CardColor.Teal),
            WeekendOfferItem.Build(1, CardColor.Violet),
            WeekendOfferItem.Build(2, CardColor.Amber));
        var tiers = Ui.Column("Tiers", 40).At(0, -300).With([.. popup.m_weekendOfferItems.Select(static tier => (UiPart)tier)]);
        popup.Lay(ribbonY: 370, heroScale: .82f, tiers, popup.BuildClock().At(14, 232));
        popup.m_txtName.Localize(LocalizationCommon.Weekend_Offer);
        return popup;
    }

    /// <summary>Puts the tiers into their order again.</summary>
    public void Refresh()
    {
        m_weekendOfferItems.Sort();
        // Moving each tier to the end in turn leaves the children in the order of the list.
        foreach (var tier in m_weekendOfferItems) tier.Owner.SetAsLastSibling();
    }

    protected override IEnumerator IE_ShowFX()
    {
        // Only on the first showing, or each further one would subscribe Refresh again.
        if (!m_sorted)
        {
            Refresh();
            foreach (var tier in m_weekendOfferItems) tier.onClaimed += Refresh;
            m_sorted = true;
        }

        foreach (var tier in m_weekendOfferItems) tier.MoveOut(now: true);
        yield return null;
        // Iterates over a copy, because a claim during the pauses sorts the list, and a changed
        // list would break the loop.
        foreach (var tier in m_weekendOfferItems.ToArray())
        {
            tier.MoveIn(now: false);
            yield return Pause.UnscaledSeconds(SecondsBetweenTiers);
        }
        yield return base.IE_ShowFX();
    }
}
