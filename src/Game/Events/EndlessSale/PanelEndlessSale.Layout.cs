namespace LiveOps.UI;

public sealed partial class PanelEndlessSale
{
    private const float SlotX = 270, SlotY = 350, SkyFoot = 490, StripHeight = 160, FeedLength = 3000;

    /// <summary>The belt snakes down from the upper left.</summary>
    private readonly List<Vector3> m_slots =
        [new(-SlotX, SlotY, 0), new(SlotX, SlotY, 0), new(SlotX, 0, 0), new(-SlotX, 0, 0), new(-SlotX, -SlotY, 0), new(SlotX, -SlotY, 0)];
    private readonly Vector3 m_spawnAnchor = new(SlotX + 420, -SlotY, 0);
    private readonly Vector3 m_exitAnchor = new(-SlotX - 120, SlotY, 0);
    private readonly List<EndlessSaleStepItem> m_stepViews = [];
    private readonly Image m_dock = Ui.Box(new Image("dock"), 0, 360).FillWidth(-14).Bottom(-155);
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
        return Theme.PageGround(lanternsAt: SkyFoot + StripHeight).With([
            sky,
            Ui.Block("#2A1466", 0, StripHeight).FillWidth().Top(SkyFoot),
            Ui.Picture("counter", 1, 60).FillWidth(-20).Top(SkyFoot - 24),
            Ui.Picture("counter", 1, 36).FillWidth(-20).Top(SkyFoot + StripHeight - 16),
            dock,
        ]);
    }

    private SceneObject Ladder()
    {
        m_stepViews.Add(EndlessSaleStepItem.Build());
        // In a wide window the belt comes in from the right edge.
        var feed = Ui.Tiles("sale-belt-straight", FeedLength, 220).At((1080 + FeedLength) / 2, -SlotY);
        var belt = Ui.Box("Ladder", 1080, 960).At(0, -228).Follows(1).With([Ui.Picture("sale-belt", 1080), feed]);
        for (var i = 1; i < m_slots.Count; i++)
        {
            var middle = (m_slots[i - 1] + m_slots[i]) / 2;
            var way = m_slots[i] - m_slots[i - 1];
            var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
            belt.With([Ui.Picture("link-arrow", 72).At(middle.X, middle.Y).Angle(angle)]);
        }

        var completed = Ui.Text("", 46, TextStyle.Body).Localize(EndlessSaleTexts.Completed);
        var closed = Ui.Text("", 46, TextStyle.Body).LocalizeLiveOps(LocalizationLiveOps.endless_sale_end);
        return belt.With([
            m_viewsRoot = Ui.Box("Steps").With([m_stepViews[0]]),
            m_completedGroup = Notice("Completed", "coffer-gold", "tick-round", completed),
            m_closedGroup = Notice("Closed", "feature-endless", "icon-clock", closed),
        ]);
    }

    private static SceneObject Notice(string name, string art, string mark, Label sentence) =>
        Theme.Card(CardColor.Paper, 860, 600).Named(name).Off().With([
            new PopIn(),
            Theme.Card(CardColor.Teal, 860, 380, beamsAt: Vector2.Zero).Top()
                .With([ShopParts.Goods(art, 290).Shift(0, 10), Ui.Picture(mark, 130).At(150, -70)]),
            sentence.Height(170).FillWidth(70).Bottom(46),
        ]);
}
