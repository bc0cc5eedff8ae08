namespace LiveOps.UI;

public partial class LeaderboardRecordScrollItem
{
    /// <summary>From the row's right edge to the middle of its prize.</summary>
    protected const float PrizeFromRight = 290;

    protected CanvasGroup m_content = null!;
    protected Image m_imgRankIcon = null!;
    protected List<Sprite> m_sptRanks = [];
    protected List<Sprite> m_sptChests = [];
    protected List<Label> m_txtRanks = [];
    protected List<Label> m_txtNames = [];
    protected List<Label> m_txtScores = [];
    protected AvatarView m_avatarView = null!;
    /// <summary>Off until a list gives it an action. It stands in the chest's place, and its image has no picture yet.</summary>
    protected JustButton m_btnInfo = null!;
    protected JustToggle m_togMyRecord = null!;
    protected Image m_imgChest = null!;
    protected JustButton m_btnChest = null!;
    protected BubbleReward m_bubbleReward = null!;
    private Label m_plainRank = null!;
    private Image? m_leaderPlate;
    /// <summary>The prize of a rank that has no chest.</summary>
    private Image m_imgGift = null!;

    /// <summary>The wreaths of the first three places.</summary>
    public static List<Sprite> Medals => [Art.Get("wreath-gold"), Art.Get("wreath-silver"), Art.Get("wreath-bronze")];

    public static LeaderboardRecordScrollItem Build(RowLook look) => Build(new LeaderboardRecordScrollItem(), look);

    /// <summary>Lays out a row of this class or of a derived one.</summary>
    /// <param name="row">A new row.</param>
    /// <param name="look">Its size and pictures.</param>
    /// <param name="ground">A further plate, above the plain one and below the player's.</param>
    /// <param name="parts">More to show, such as a single reward.</param>
    protected static T Build<T>(T row, RowLook look, Image? ground = null, params ReadOnlySpan<UiPart> parts)
        where T : LeaderboardRecordScrollItem
    {
        row.m_sptRanks = Medals;
        row.m_sptChests = [.. look.Chests.Select(Art.Get)];
        var ownPlate = Plate(look.OwnPlate).Off();
        row.m_togMyRecord = new() { contentsActive = [ownPlate.Owner], tweenTime = 0 };
        row.m_content = Ui.Box(new CanvasGroup()).Named("Content");
        row.m_content.Owner.With([
            Plate(look.Plate),
            row.m_leaderPlate = look.LeaderPlate == null ? null : Plate(look.LeaderPlate).Off(),
            ground,
            Ui.Box("Own").With([row.m_togMyRecord, ownPlate]),
            row.Face(look).With(parts),
        ]);
        Ui.Box("Row", look.Width, look.Height).With([row, row.m_content]);
        return row;
    }

    private static Image Plate(string art) => Ui.Picture(art).Fill();

    /// <summary>All that lies on the plate, above its lip.</summary>
    private SceneObject Face(RowLook look)
    {
        m_txtRanks = [Ui.Text("", 40).Shift(0, 6), m_plainRank = Ui.Text("", 48, look.Text).Width(124).Left(16)];
        m_imgRankIcon = Ui.Picture("wreath-gold", 116).Left(20).Shift(0, -5);
        m_imgRankIcon.Owner.With([m_txtRanks[0]]);
        m_txtNames = [ContestParts.NameLabel(46, look.Text).FillWidth(286, PrizeFromRight + 64)];
        m_txtNames[0].Align = TextAlign.Left;
        m_txtScores = [Ui.Text("", 48, TextStyle.Counter).FillWidth(look.ScoreIcon == null ? 10 : 48, 10).Shift(0, 2)];
        var score = Ui.Picture(look.ScorePlate, 176, 84).Named("Score").Right(26);
        score.Owner.With([m_txtScores[0], look.ScoreIcon == null ? null : Ui.Picture(look.ScoreIcon, 76).Left(-24)]);

        m_btnChest = PrizeButton("Chest", new Image { Visible = false });
        m_btnChest.Owner.With([m_imgGift = Ui.Picture("gift-coral", 84), m_imgChest = Ui.Picture("coffer-gold", 112)]);
        m_btnInfo = PrizeButton("Info", new Image { KeepAspect = true });
        m_bubbleReward = BubbleReward.Build();
        return Ui.Box("Face").Fill(new Insets(0, 8, 0, 0)).With([
            m_plainRank,
            m_imgRankIcon,
            m_avatarView = ContestParts.Avatar(108).Left(152),
            m_txtNames[0],
            score,
            m_btnChest,
            m_btnInfo,
            Ui.Box("Bubble place", 1, 1).Right(PrizeFromRight).Shift(0, 40).With([m_bubbleReward]),
        ]);
    }

    private static JustButton PrizeButton(string name, Image image)
    {
        var button = new JustButton();
        Ui.Box(name, 112, 112).Right(PrizeFromRight - 56).Off().With([image, button]);
        return button;
    }
}
