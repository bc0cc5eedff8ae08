namespace LiveOps.UI;

public partial class ShopItemBundle
{
    public const float Height = 336;
    private const float WellLeft = 346, WellHeight = 160, WellTop = 34, WellRight = 36, LivesWidth = 150, WellGap = 12;
    private const int FewestInTwoRows = 5;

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
        m_txtBonusValue = ShopParts.Sticker(124, out m_sticker);
        var card = Theme.Card(color, ShopParts.LineWidth, Height, beamsAt: new(-330, 50)).With([
            Foot(),
            ShopParts.Goods(art, 262).Left(56).Top(-14),
            m_txtCoinValue = Ui.Text("", 66).Size(290, 84).Left(42).Top(140),
            Well(),
            LivesWell(),
            m_sticker.Left(-10).Top(-18),
        ]);
        Ui.Box(name, ShopParts.LineWidth, Height).With([this, card]);
        return card;
    }

    private SceneObject Foot()
    {
        m_txtName = Ui.Text("", 48, ContestParts.Ink).Size(450, 76).Left(28);
        m_txtName.Align = TextAlign.Left;
        m_txtStock = Ui.Text("", 30, TextStyle.Body with { Fill = "#A85A34", WrapsFirst = false }).Size(230, 70).Right(276);
        m_txtStock.Align = TextAlign.Right;
        var buy = BuildBuyButton(244, 90).Right(12);
        buy.Owner.Add(new Shine { Loops = true, Rest = 3.1f });
        return Ui.Picture("card-foot", 1, 98).Named("Foot").FillWidth(19).Bottom(32).Owner.With([m_txtName, m_txtStock, buy]);
    }

    private SceneObject Well()
    {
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
            Ui.Picture("icon-heart-infinity", 112).Shift(0, 14),
            m_infiniteLiveTimeText = Ui.Text("", 42).Size(140, 54).Bottom(6),
        ]);

    /// <summary>Up to four rewards stand in one row with their amounts below, more in two rows with their amounts beside them.</summary>
    private void ArrangeWell(bool sellsNoAds)
    {
        var cells = m_iwtBoosters.FindAll(static cell => cell.Owner.ActiveSelf);
        var right = m_infLiveGroup.ActiveSelf ? WellRight + LivesWidth + WellGap : WellRight;
        var well = m_boostersGridLayout.Owner.Parent!.FillWidth(WellLeft, right);
        m_txtNoAds.SetActive(sellsNoAds && cells.Count == 0);
        well.SetActive(sellsNoAds || cells.Count > 0);

        var isOneRow = cells.Count < FewestInTwoRows;
        var padding = isOneRow ? 20 : 0;
        var columns = Math.Max(1, isOneRow ? cells.Count : (cells.Count + 1) / 2);
        var room = ShopParts.LineWidth - WellLeft - right - 2 * padding;
        var size = new Vector2(MathF.Min(156, room / columns), isOneRow ? WellHeight : 74);
        m_boostersGridLayout.Padding = new(padding, 0, padding, 0);
        m_boostersGridLayout.Columns = columns;
        m_boostersGridLayout.CellSize = size;
        foreach (var cell in cells)
        {
            cell.label.FontSize = isOneRow ? 42 : 36;
            if (isOneRow)
            {
                cell.image.Size(108, 108).At(0, 16);
                cell.label.Size(size.X, 54).At(0, -47);
            }
            else
            {
                cell.image.Size(70, 70).At(-36, 0);
                cell.label.Size(80, 48).At(32, -8);
            }
        }
    }
}
