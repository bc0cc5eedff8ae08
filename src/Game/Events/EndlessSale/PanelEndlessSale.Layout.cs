/*
 * Builds the panel's scene tree and holds the geometry of the belt. Build creates the panel, its
 * clock and its button, and nests the background from Ground and the belt from Ladder between
 * them. The fields declared with null! are filled on the way, partly in Build and partly in
 * Ladder, so a panel has to come from Build before its other methods can use them. Cards are
 * placed at, and moved between, the slots and the two anchors given here.
 */
namespace LiveOps.UI;

public sealed partial class PanelEndlessSale
{
    /// <summary>
    /// SlotX is half the distance between the two columns, which stand 540 apart; SlotY is the
    /// whole distance between two rows.
    /// </summary>
    private const float SlotX = 270, SlotY = 350, SkyFoot = 490, StripHeight = 160, FeedLength = 3000;
    /// <summary>
    /// The four slots of the upper two rows. The notice covers the third row, so a completed ladder
    /// may fill only these.
    /// </summary>
    private const int PlacesOfTheEnd = 4;

    /// <summary>The belt snakes down from the upper left.</summary>
    private readonly List<Vector3> m_slots =
        [new(-SlotX, SlotY, 0), new(SlotX, SlotY, 0), new(SlotX, 0, 0), new(-SlotX, 0, 0), new(-SlotX, -SlotY, 0), new(SlotX, -SlotY, 0)];
    /// <summary>
    /// At x 690 in the lowest row, beyond the right edge of the 1080 wide belt, which ends at 540.
    /// </summary>
    private readonly Vector3 m_spawnAnchor = new(SlotX + 420, -SlotY, 0);
    private readonly Vector3 m_exitAnchor = new(-SlotX - 120, SlotY, 0);
    /// <summary>
    /// The pool of cards, in use or free. Those that stand in slots are also listed in
    /// m_activeViews.
    /// </summary>
    private readonly List<EndlessSaleStepItem> m_stepViews = [];
    private readonly Image m_dock = Ui.Box(new Image("dock"), 0, 360).FillWidth(-14).Bottom(-155);
    private readonly SceneObject m_arrows = Ui.Box("Arrows");
    /// <summary>Where a chest's contents are told: beside the panda.</summary>
    private readonly UiRect m_placeInSky = Ui.Box("InSky", 1, 1).Rect;
    private SceneObject m_viewsRoot = null!;
    private SceneObject m_completedGroup = null!;
    private SceneObject m_closedGroup = null!;
    private SimpleTextButton m_btnAction = null!;
    private Label m_txtDuration = null!;

    public static SceneObject Build()
    {
        var panel = new PanelEndlessSale();
        var clock = Theme.Clock().Top(SkyFoot + StripHeight - 33).Shift(12, 0).Follows(3);
        panel.m_txtDuration = clock.label;
        panel.m_btnAction = Theme.Button("", ButtonColor.Green, 560, 150).Named("Action").Bottom(26);
        return Theme.FullPanel(panel, Ground(panel.m_dock), [
            Theme.Hero("hero-panda", 500).Top(-6),
            Theme.Ribbon("", 840).Top(SkyFoot - 96).Localize(EndlessSaleTexts.Title),
            Ui.Text("", 38, TextStyle.Label).Size(1020, 56).Top(SkyFoot + 66).LocalizeLiveOps(LocalizationLiveOps.endless_sale_des),
            clock,
            panel.Ladder(),
            panel.m_placeInSky.Owner.Top(SkyFoot - 96).Shift(-400, 0),
            panel.m_btnAction,
        ]).Owner;
    }

    private static SceneObject Ground(Image dock)
    {
        var sky = Ui.Box("Sky", 0, SkyFoot).FillWidth().Top().With([
            new ClipRect(),
            ContestParts.Mirrored("sky-sale").Top(),
            Theme.Beams(1100).Top(-240),
            Ui.Tiles("lantern-string", 5 * 1080, 220).Top(-20),
            Ui.Picture("pile-4", 310).Bottom(-14).Shift(-385, 0),
            Ui.Picture("coffer-gold", 260).Bottom(-14).Shift(395, 0),
            ShopParts.Goods("gift-pink", 130).Bottom(170).Shift(-245, 0).Angle(14),
            Ui.Picture("gift-violet", 110).Bottom(40).Shift(255, 0),
        ]);
        return Theme.PageGround(lanternsAt: null).With([
            sky,
            Ui.Block("#2A1466", 0, StripHeight).FillWidth().Top(SkyFoot),
            Ui.Picture("counter", 1, 60).FillWidth(-20).Top(SkyFoot - 24),
            Ui.Picture("counter", 1, 36).FillWidth(-20).Top(SkyFoot + StripHeight - 16),
            dock,
        ]);
    }

    private SceneObject Ladder()
    {
        // The first card joins the pool here and gets its parent, m_viewsRoot, further down.
        // PlaceWindow obtains its cards from this same list.
        m_stepViews.Add(EndlessSaleStepItem.Build());
        var belt = Ui.Box("Ladder", 1080, 960).At(0, -228).Follows(1)
            .With([Ui.Picture("sale-belt", 1080), Feed(side: 1), Feed(side: -1), m_arrows]);
        // One arrow for each pair of neighbouring slots, halfway between them and turned along the
        // way. From (270, 350) to (270, 0) the arrow stands at (270, 175) with an angle of -90
        // degrees.
        for (var i = 1; i < m_slots.Count; i++)
        {
            var middle = (m_slots[i - 1] + m_slots[i]) / 2;
            var way = m_slots[i] - m_slots[i - 1];
            var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
            m_arrows.With([Ui.Picture("link-arrow", 72).At(middle.X, middle.Y).Angle(angle)]);
        }

        var completed = Sentence().Localize(EndlessSaleTexts.Completed);
        var closed = Sentence().LocalizeLiveOps(LocalizationLiveOps.endless_sale_end);
        // Both notices start switched off; Refresh decides which of them shows.
        return belt.With([
            m_viewsRoot = Ui.Box("Steps").With([m_stepViews[0]]),
            m_completedGroup = Notice("Completed", "coffer-gold", "tick-round", completed),
            m_closedGroup = Notice("Closed", "feature-endless", "icon-clock", closed),
        ]);
    }

    /// <summary>Wide windows show where the belt comes from, on the right, and where it leaves, with gifts on their way.</summary>
    private static SceneObject Feed(int side)
    {
        const float first = 170, step = 300;
        ReadOnlySpan<string> gifts = side > 0
            ? ["gift-green", "gift-coral", "gift-blue", "gift-pink"]
            : ["gift-pink", "gift-teal", "gift-violet", "gift-green"];
        // The centre lies at 2040 to either side, so the inner end, 1500 nearer, meets the belt's
        // edge at 540. The right piece joins the lowest row, where cards enter, and the left one
        // the top row, where they leave.
        var belt = Ui.Tiles("sale-belt-straight", FeedLength, 220).At(side * (1080 + FeedLength) / 2, -side * SlotY).Owner;
        // Distances count from the inner end outwards on both sides: 170, 470 and so on up to
        // 2870, which makes ten gifts. The remainder repeats the four pictures.
        for (var i = 0; i * step + first < FeedLength; i++)
            belt.With([Ui.Picture(gifts[i % gifts.Length], 180).At(side * (i * step + first - FeedLength / 2), 30)]);
        return belt;
    }

    private static Label Sentence()
    {
        var label = Ui.Text("", 54, TextStyle.Label with { WrapsFirst = true }).Size(530, 320);
        label.LineSpacing = 1.2f;
        return label;
    }

    /// <summary>Takes the place of the belt's lower end when there is nothing to take.</summary>
    private static SceneObject Notice(string name, string art, string mark, Label sentence) =>
        Theme.Card(CardColor.Teal, 1032, 440, beamsAt: new(-250, 0)).Named(name).At(0, -432).Off().With([
            new PopIn(),
            ShopParts.Goods(art, 370).At(-250, 6),
            Ui.Picture(mark, 116).At(-100, -108),
            sentence.At(212, 36),
        ]);
}
