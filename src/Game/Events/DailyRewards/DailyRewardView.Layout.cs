namespace LiveOps.UI;

public partial class DailyRewardView
{
    private const float Width = 296;

    private readonly TextStyle m_fontClaimed = TextStyle.Badge;
    private readonly Color m_fontColorHighlight = Color.White;
    private readonly DisplayUIIconValuePair m_singleRewardDisplay = new(148);
    private readonly Wiggling m_wiggle = new() { Degrees = 7, Enabled = false };
    private readonly SceneObject m_claimPlate = Ui.Box("Claim", 244, 92);
    private DisplayUIIconValuePair[] m_multipleRewardsDisplay = [];
    private SceneObject m_rewardBox = null!;

    /// <summary>The whole card.</summary>
    public JustButton m_btnClaim { get; } = new() { greyscaleEffect = false };

    /// <summary>The picture of the wrapped gift. Null for the last day, whose gift is the usual one.</summary>
    public string? Wrapping { get; private init; }

    protected Color m_fontColorNormal { get; } = "#B06A34";
    protected TextStyle m_fontWaiting { get; set; } = TextStyle.Button;
    protected TextStyle m_fontClaimable { get; set; } = TextStyle.Button;
    protected Label m_txtName { get; set; } = null!;
    protected SceneObject m_bgWaiting { get; set; } = null!;
    protected SceneObject m_bgClaimable { get; set; } = null!;
    protected SceneObject m_bgClaimed { get; set; } = null!;

    /// <param name="gift">The picture of the wrapped gift.</param>
    public static DailyRewardView Build(string gift)
    {
        var view = new DailyRewardView
        {
            Wrapping = gift,
            m_txtName = Ui.Text("", 46).FillWidth(30).Top(28),
            m_bgWaiting = GiftParts.HeadedCard(CardColor.Blue, Width, "#3A84D4"),
            m_bgClaimable = GiftParts.HeadedCard(CardColor.Amber, Width, "#E8403E"),
            m_bgClaimed = GiftParts.ClaimedCard(Width),
        };
        view.Lay(Width, Ui.Picture(gift, 190).At(0, -22).Owner, giftX: 0, smallIcon: 76);
        return view;
    }

    /// <param name="width">Of the card.</param>
    /// <param name="box">The wrapped gift, in its place.</param>
    /// <param name="giftX">Where the rewards and the claim plate stand.</param>
    /// <param name="smallIcon">The side of each icon when the day holds several rewards.</param>
    protected SceneObject Lay(float width, SceneObject box, float giftX, float smallIcon)
    {
        m_rewardBox = box.With([m_wiggle]);
        m_multipleRewardsDisplay = [new(smallIcon), new(smallIcon), new(smallIcon)];
        var several = Ui.Row("Rewards", smallIcon * .14f).At(giftX, 16);
        foreach (var display in m_multipleRewardsDisplay) several.With([display.Build()]);
        m_claimPlate.Bottom(-6).Shift(giftX, 0).With([
            new Image("btn-green") { PixelsPerUnitMultiplier = 1.5f },
            new IdlePulse(),
            Ui.Text("", 42).FillWidth(18).Shift(0, 6).Localize(LocalizationCommon.Claim),
        ]);
        return Ui.Box("Day", width, GiftParts.CardHeight).With([
            this,
            m_btnClaim,
            m_bgWaiting,
            m_bgClaimable,
            m_bgClaimed,
            m_rewardBox,
            m_singleRewardDisplay.Build().At(giftX, 4),
            several,
            m_txtName,
            m_claimPlate,
        ]);
    }
}
