/*
 * Builds and restyles the wide card for the last day. Build hands the base class a font for the
 * waiting and claimable states and a background for each of the three, then lays the gifts on one
 * side and the text on the other. Refresh later picks the description's style and colour from
 * m_state, after the base class has done its own part.
 */
namespace LiveOps.UI;

/// <summary>The last day of the week of gifts: a wide card that also says why it is worth the wait.</summary>
public sealed class Day7RewardView : DailyRewardView
{
    private const float GiftX = 250, TextWidth = 440;

    private readonly Label m_txtDescription = Ui.Text("", 36, TextStyle.Label with { WrapsFirst = true });
    private readonly Color m_desColorWaiting = Color.White;
    private readonly Color m_desColorClaimable = "#FFF6D8";

    /// <summary>
    /// A property because a field initializer can't read another instance member, here the base
    /// class's m_fontColorNormal.
    /// </summary>
    private Color m_desColorClaimed => m_fontColorNormal;

    public static Day7RewardView Build()
    {
        const float width = GiftParts.WideCard;
        // Shares GiftX with the gift box below, so moving that constant moves both.
        var light = new Vector2(GiftX, 0);
        var view = new Day7RewardView
        {
            m_txtName = Ui.Text("", 80).Width(TextWidth).Left(52).Top(42),
            m_fontWaiting = TextStyle.Gold,
            m_fontClaimable = TextStyle.Button,
            m_bgWaiting = Theme.Card(CardColor.Violet, width, GiftParts.CardHeight, light),
            m_bgClaimable = Theme.Card(CardColor.Amber, width, GiftParts.CardHeight, light),
            m_bgClaimed = GiftParts.ClaimedCard(width),
        };
        view.m_txtName.Align = TextAlign.Left;
        view.m_txtDescription.Align = TextAlign.Left;
        view.m_txtDescription.Size(TextWidth, 136).Left(52).Top(148).Localize(LocalizationCommon.Day_7_Reward_Msg);
        var gifts = Ui.Box("Gifts", 360, 270).At(GiftX, 6).With([
            Ui.Picture("gift-teal", 140).At(-116, -50),
            Ui.Picture("gift-blue", 130).At(116, -52),
            Ui.Picture("gift-coral", 264),
            Ui.Picture("icon-coin", 60).At(-78, -100),
            Ui.Picture("icon-coin", 52).At(78, -104),
        ]);
        view.Lay(width, gifts, GiftX - 20, smallIcon: 116).With([view.m_txtDescription]);
        return view;
    }

    public override void Refresh()
    {
        base.Refresh();
        // The style is replaced whole, so WrapsFirst has to be set again for either one.
        m_txtDescription.Style = (m_state == State.Claimed ? TextStyle.Badge : TextStyle.Label) with { WrapsFirst = true };
        // A state without an arm here throws at run time, so a new state needs its colour added.
        m_txtDescription.Color = m_state switch
        {
            State.Waiting => m_desColorWaiting,
            State.Claimable => m_desColorClaimable,
            State.Claimed => m_desColorClaimed,
        };
    }
}
