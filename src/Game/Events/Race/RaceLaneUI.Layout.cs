/*
 * Lays out one lane of the race and declares the parts that the rest of the class drives. Build
 * creates the parts, nests the name in its plate and the score bubble in the cart's box, then puts
 * them all into one lane box and returns the component. Nothing shows a participant until Init has
 * filled the parts. From then on Place moves the cart between the two X constants below.
 */
namespace LiveOps.UI;

public sealed partial class RaceLaneUI
{
    public const float Height = 224;

    /// <summary>The cart's middle at score 0 and at the goal, from the lane's middle.</summary>
    private const float CarStartX = -204;
    /// <summary>
    /// Place interpolates without clamping, so a finishing cart rolls past this point: a fill of
    /// 1.12 gives -204 + 410 * 1.12 = 255.2.
    /// </summary>
    private const float CarGoalX = 206;

    private static readonly Color s_ownScore = "#E8343E";

    private PanelRace m_panelRace = null!;
    private Image m_imgRank = null!;
    private Image m_imgName = null!;
    private Label m_txtPlayerName = null!;
    private AvatarView m_avatar = null!;
    private UiRect m_imgCar = null!;
    private RaceCart m_MainCar = null!;
    private SceneObject m_scoreBubble = null!;
    private Label m_txtScore = null!;
    private RaceStageReward m_prize = null!;
    private RaceLaneUI_Reward m_reward = null!;
    private SceneObject m_finishFx = null!;

    /// <summary>What drives on a lane. The asphalt is the panel's, so that a lane's bubbles may reach over its neighbours.</summary>
    /// <remarks>The top lane opens its prize's bubble downwards, away from the panel's message.</remarks>
    public static RaceLaneUI Build(PanelRace panel, string leftFood, string rightFood, bool isTopLane)
    {
        var lane = new RaceLaneUI
        {
            m_panelRace = panel,
            m_MainCar = RaceCart.Build(leftFood, rightFood),
            m_txtScore = Ui.Text("", 56, ContestParts.Ink with { Fill = "#3B1430" }).FillWidth(22, 12).Shift(0, 8),
            m_txtPlayerName = ContestParts.NameLabel(32).FillWidth(12).Shift(0, 3),
            m_imgName = Ui.Picture("race-name", 172, 56).Left(10).Bottom(8),
        };
        lane.m_imgName.Owner.With([lane.m_txtPlayerName]);
        lane.m_scoreBubble = Ui.Picture("race-bubble").At(156, 30).Owner.With([lane.m_txtScore]);
        // The bubble is a child of the cart's box, so moving this one rect in Place carries both
        // along.
        lane.m_imgCar = Ui.Box("Car", 280, 220).At(CarStartX, -4).With([lane.m_MainCar, lane.m_scoreBubble]).Rect;
        var confetti = Effects.Confetti with { Direction = 110, Speed = (500, 2400) };
        // Medal, prize, plate and confetti start switched off; Init and the finish switch them on.
        // The plate's position here is also its resting place, which CaptureRewardRestPos reads
        // before the first drop.
        Ui.Box("Lane", 1080, Height).With([
            lane,
            lane.m_imgCar.Owner,
            lane.m_avatar = ContestParts.Avatar(146).Left(22).Top(24),
            lane.m_imgName,
            lane.m_imgRank = RaceParts.Medal(92).Left(116).Top(8).Follows(0).Off(),
            lane.m_prize = RaceStageReward.Build(1, 124, tipAt: .85f, opensBelow: isTopLane).Right(8).Shift(0, -8).Follows(0).Off(),
            lane.m_reward = RaceLaneUI_Reward.Build().At(-132, -10).Off(),
            lane.m_finishFx = Ui.Particles(confetti).At(370, 0).Off().Owner,
        ]);
        return lane;
    }
}
