/*
 * Builds the bundle card and fits its reward well to what the bundle sells. Build sets the sheet
 * row and calls Lay, which fills the label and image fields while it assembles the tree, so
 * nothing may write to them earlier. Refresh later shows or hides the reward cells and the lives
 * well, and only then calls ArrangeWell, which measures by what is active.
 */
namespace LiveOps.UI;

public partial class ShopItemBundle
{
    public const float Height = 268;
    public const float WellHeight = 118, WellTop = 28, WellRight = 36;
    private const float WellLeft = 338, LivesWidth = 140, WellGap = 12;
    /// <summary>
    /// Four rewards still get icons of 96; from five on they shrink to 78.
    /// </summary>
    private const int FewestSmallRewards = 5;

    protected Image m_goods = null!;

    /// <summary>
    /// Starts with the single cell that Well builds; ShowReward obtains its cells from this list,
    /// one for each reward without a place of its own.
    /// </summary>
    private readonly List<ImageWithTextLabel> m_iwtBoosters = [];
    private Label m_txtName = null!;
    private Label m_txtCoinValue = null!;
    private Label m_txtStock = null!;
    private Label m_txtBonusValue = null!;
    private Label m_infiniteLiveTimeText = null!;
    private Label m_txtNoAds = null!;
    private SceneObject m_infLiveGroup = null!;
    private SceneObject m_sticker = null!;
    private GridLayout m_boostersGridLayout = null!;

    /// <param name="id">Its row in the shop's sheet.</param>
    /// <param name="color">Neighbours in the list never share one.</param>
    /// <param name="art">The picture of the goods.</param>
    public static ShopItemBundle Build(int id, CardColor color, string art)
    {
        var item = new ShopItemBundle { m_Id = id };
        item.Lay("Bundle " + id, color, art);
        return item;
    }

    /// <summary>Builds the entry's object, and returns the card that fills it.</summary>
    protected SceneObject Lay(string name, CardColor color, string art)
    {
        // Must come before the card, whose child list already positions m_sticker.
        m_txtBonusValue = ShopParts.Sticker(124, out m_sticker);
        var card = Theme.Card(color, ShopParts.LineWidth, Height, beamsAt: new(-344, 68)).With([
            Foot(),
            m_goods = ShopParts.Goods(art, 214).OnCard(172, 66),
            m_txtCoinValue = Ui.Text("", 60).Size(290, 76).OnCard(172, 122),
            Well(),
            LivesWell(),
            m_sticker.Left(-10).Top(-18),
        ]);
        // The component sits in the outer box beside the card, so switching off its Owner hides
        // the whole entry.
        Ui.Box(name, ShopParts.LineWidth, Height).With([this, card]);
        return card;
    }

    private SceneObject Foot()
    {
        m_txtName = Ui.Text("", 46, ContestParts.Ink).Width(450);
        m_txtStock = Ui.Text("", 30, TextStyle.Body with { Fill = "#A85A34", WrapsFirst = false }).Size(230, 70).Right(272);
        m_txtStock.Align = TextAlign.Right;
        var buy = BuildBuyButton(244, 86).Right(7).Shift(0, -2);
        buy.Owner.Add(new Shine { Loops = true, Rest = 3.1f });
        return ShopParts.Foot(m_txtName, m_txtStock, buy);
    }

    private SceneObject Well()
    {
        // Built switched off and with a token size: ShowReward turns it on when needed, and
        // ArrangeWell gives it its real measures.
        var cell = new ImageWithTextLabel();
        Ui.Box("Reward", 1, 1).Off().With([cell, cell.image = Ui.Picture("icon-coin"), cell.label = Ui.Text("")]);
        cell.image.KeepAspect = true;
        m_iwtBoosters.Add(cell);
        m_txtNoAds = Ui.Text("", 40, TextStyle.Label with { WrapsFirst = true }).Fill(16).Localize(LocalizationCommon.Remove_ads_msg_1);
        return Ui.Picture("well", 1, WellHeight).Named("Well").Top(WellTop).Owner
            .With([Ui.Box("Rewards").With([m_boostersGridLayout = new GridLayout(), cell]), m_txtNoAds]);
    }

    private SceneObject LivesWell() =>
        m_infLiveGroup = Ui.Picture("well", LivesWidth, WellHeight).Named("Lives").Top(WellTop).Right(WellRight).Owner.With([
            Ui.Picture("icon-heart-infinity", 96).Shift(0, 14),
            m_infiniteLiveTimeText = Ui.Text("", 38).Size(132, 48).At(0, -36),
        ]);

    /// <summary>All rewards stand in one row, above their amounts.</summary>
    private void ArrangeWell(bool sellsNoAds)
    {
        var cells = m_iwtBoosters.FindAll(static cell => cell.Owner.ActiveSelf);
        // Room kept free on the right: 36 + 140 + 12 = 188 beside the lives well, otherwise just
        // the margin of 36.
        var right = m_infLiveGroup.ActiveSelf ? WellRight + LivesWidth + WellGap : WellRight;
        var well = m_boostersGridLayout.Owner.Parent!.FillWidth(WellLeft, right);
        // The no-ads text takes the well only when no cell needs it. A bundle with neither cells
        // nor no-ads hides the well, even if it sells lives.
        m_txtNoAds.SetActive(sellsNoAds && cells.Count == 0);
        well.SetActive(sellsNoAds || cells.Count > 0);

        const float padding = 8;
        // At least one column, since the width below is divided by this number when only the
        // no-ads text is shown.
        var columns = Math.Max(1, cells.Count);
        // With the lives well and four cells, each gets (LineWidth - 338 - 188 - 16) / 4.
        var width = (ShopParts.LineWidth - WellLeft - right - 2 * padding) / columns;
        var side = cells.Count < FewestSmallRewards ? 96 : 78;
        m_boostersGridLayout.Padding = new(padding, 0, padding, 0);
        m_boostersGridLayout.Columns = columns;
        m_boostersGridLayout.CellSize = new(width, WellHeight);
        // Sizes are set on every refresh, because a reused cell may still have those of a
        // different count.
        foreach (var cell in cells)
        {
            cell.image.Size(side, side).At(0, 16);
            cell.label.FontSize = 38;
            cell.label.Size(width, 48).At(0, -36);
        }
    }
}
