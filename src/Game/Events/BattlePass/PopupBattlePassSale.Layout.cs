/*
 * Builds the sale screen's look: a heading, a countdown and one card for each pass, all inside one
 * movable box. Build must run before the rest of the class is used, because it fills the fields
 * that start as null, and UltimateCard sets the discount label on the way. Both cards come from
 * the same Card, Perks and Perk helpers, so a change there alters both. ShowCards later hides the
 * second card and shifts the box.
 */
namespace LiveOps.UI;

public sealed partial class PopupBattlePassSale
{
    /// <summary>
    /// The cards stand at -100 and -650, which is 550 apart, so this height leaves a gap of 50. A
    /// taller card needs new positions in Build.
    /// </summary>
    private const float CardHeight = 500, PerkWidth = 240;

    private readonly SimpleTextButton m_btnBuyBattlePass = ShopParts.BuyButton(300, 116).Named("Buy market pass");
    private readonly SimpleTextButton m_btnBuyUltiPass = ShopParts.BuyButton(300, 116).Named("Buy ultimate pass");
    private readonly AvatarView m_battlePassAvatar = ContestParts.Avatar(176);
    private readonly AvatarView m_ultiPassAvatar = ContestParts.Avatar(176);
    private readonly Label m_txtBattlePassBonusMaxLive = BattlePassParts.Heart(156);
    private readonly Label m_txtUltiPassBonusMaxLive = BattlePassParts.Heart(156);
    private readonly Label m_txtUltiPassPreSalePrice = Ui.Text("", 40, ContestParts.Ink with { Fill = "#C8402A" });
    private Label m_txtDiscount = null!;
    private Label m_txtCountdown = null!;
    private SceneObject m_offer = null!;
    private SceneObject m_ultimateCard = null!;

    public static SceneObject Build()
    {
        var popup = new PopupBattlePassSale();
        var clock = Theme.Clock(280).At(12, 205).Follows(2);
        popup.m_txtCountdown = clock.label;
        // Kept in a field as well as in the box, so that ShowCards can switch this card off alone.
        popup.m_ultimateCard = popup.UltimateCard().At(0, -650).Follows(3);
        popup.m_offer = Ui.Box("Offer").With([
            Theme.Fireworks(1000, 400).At(0, 680),
            BattlePassParts.Heroes().At(0, 640),
            Theme.Ribbon("", 1040).At(0, 335).LocalizeLiveOps(LocalizationLiveOps.bp_sale_title),
            clock,
            popup.MarketCard().At(0, -100).Follows(2),
            popup.m_ultimateCard,
        ]);
        return Theme.FullPanel(popup, Theme.NightGround(raysY: 560), [popup.m_offer]).Owner;
    }

    /// <summary>The market pass alone stands lower, in the middle of the screen.</summary>
    private void ShowCards(bool withUltimatePass)
    {
        m_ultimateCard.SetActive(withUltimatePass);
        // Moves the whole box, so heading and clock go down with the card: the market pass ends up
        // at -330 instead of -100. Setting 0 again undoes it when both passes are on offer.
        m_offer.At(0, withUltimatePass ? 0 : -230);
    }

    private SceneObject MarketCard() => Card(CardColor.Violet, Title().LocalizeLiveOps(LocalizationLiveOps.battle_pass), m_btnBuyBattlePass,
        Perks(m_battlePassAvatar, m_txtBattlePassBonusMaxLive));

    private SceneObject UltimateCard()
    {
        // The number comes from the constant that the purchase also uses, here +2. The caption
        // below is a fixed localized text that is not given the number, so it has to be changed
        // along with the constant.
        var steps = Ui.Picture("step-current", 176).Owner
            .With([Ui.Picture("step-done", 126), Ui.Text($"+{UltimateBonusLevels}", 54).Shift(0, 2)]);
        var perks = Perks(m_ultiPassAvatar, m_txtUltiPassBonusMaxLive)
            .With([Perk(steps, Caption().LocalizeLiveOps(LocalizationLiveOps.skip_2_stages))]);
        m_txtDiscount = ShopParts.Sticker(140, out var sticker);
        m_txtDiscount.FontSize = 60; // both lines are of one size here
        m_btnBuyUltiPass.Owner.Add(new Shine { Loops = true, Rest = 3.1f });
        // The struck-out price belongs to the card and not to its foot, and its offset of 344 from
        // the right keeps it clear of the 300 wide buy button.
        return Card(CardColor.Amber, Title().Localize(BattlePassTexts.UltimatePass), m_btnBuyUltiPass, perks)
            .With([m_txtUltiPassPreSalePrice.Size(170, 60).Right(344).Bottom(66), sticker.Right(-18).Top(-56)]);
    }

    private static SceneObject Card(CardColor color, Label name, SimpleTextButton buy, SceneObject perks)
    {
        name.Align = TextAlign.Left;
        var foot = Ui.Picture("card-foot", 1, 130).FillWidth(19).Bottom(32).Owner.With([name.Size(460, 80).Left(28), buy.Right(14)]);
        return Theme.Card(color, ShopParts.LineWidth, CardHeight, beamsAt: new(0, 150)).With([foot, perks.Top(30)]);
    }

    /// <summary>
    /// Returns the row itself, so that the ultimate card can append its fourth perk to the three
    /// that both passes share.
    /// </summary>
    private static SceneObject Perks(AvatarView avatar, Label lives) => Ui.Row("Perks", 6).With([
        Perk(ShopParts.Goods("coffer-royal", 180).Owner, Caption().LocalizeLiveOps(LocalizationLiveOps.bp_sale_reward_1)),
        Perk(avatar.Owner, Caption().LocalizeLiveOps(LocalizationLiveOps.special_frame_avatar)),
        Perk(lives.Owner.Parent!, Caption().Localize(BattlePassTexts.MoreLives)),
    ]);

    private static SceneObject Perk(SceneObject picture, Label caption) =>
        Ui.Box("Perk", PerkWidth, 300).With([picture.At(0, 62), caption.Height(116).FillWidth(14).Bottom(4)]);

    private static Label Title() => Ui.Text("", 54, ContestParts.Ink);
    private static Label Caption() => Ui.Text("", 33, TextStyle.Button with { WrapsFirst = true });
}
