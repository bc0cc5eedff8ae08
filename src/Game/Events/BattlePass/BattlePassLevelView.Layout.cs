/*
 * Builds the row of one rung: free cell on the left, paid cell on the right, the numbered step
 * between them, and a lock with sparks over the paid side. Build only places the parts; Init and
 * Refresh of the same class fill and switch them.
 */
namespace LiveOps.UI;

public sealed partial class BattlePassLevelView
{
    /// <summary>From one row to the next.</summary>
    public const float Height = 224;
    /// <summary>
    /// Cells are 360 wide, so their inner edges lie at 106 on either side. That leaves 212 for the
    /// step, whose largest picture is 180.
    /// </summary>
    private const float CellX = 286;

    private static readonly Color s_waitingNumber = "#C9B6F2";

    private readonly SceneObject m_step = Ui.Box("Step", 128, 128);
    private readonly Label m_txtLevel = Ui.Text("", 50).FillWidth(22).Shift(0, 2);
    private readonly SceneObject m_levelCompleted = Ui.Picture("step-done", 128).Owner;
    private readonly Image currMilestoneIcon = Ui.Picture("step-current", 180);
    private readonly SceneObject m_premiumLock = Ui.Picture("icon-lock", 92).Named("Lock").At(CellX + 164, 62).Angle(-10).Owner;
    private readonly UiParticles m_lockSparks = Ui.Particles(Effects.Sparks).At(CellX + 164, 62).Off();

    public BattlePassCell FreeCell { get; } = BattlePassCell.Build(premium: false);
    public BattlePassCell PremiumCell { get; } = BattlePassCell.Build(premium: true);

    public static BattlePassLevelView Build(string name)
    {
        var view = new BattlePassLevelView();
        view.currMilestoneIcon.Owner.Add(new IdlePulse { Strength = .06f });
        // The waiting picture is never switched off; the completed one comes after it to cover it,
        // and the number comes last to stay readable.
        Ui.Box(name, 1080, Height).With([
            view,
            view.FreeCell.At(-CellX, 0),
            view.PremiumCell.At(CellX, 0),
            view.m_step.With([view.currMilestoneIcon, Ui.Picture("step-waiting", 128), view.m_levelCompleted, view.m_txtLevel]),
            view.m_premiumLock,
            view.m_lockSparks,
        ]);
        return view;
    }

    /// <summary>The first paid cell shows what buyers keep for the season.</summary>
    private void ShowFirstPremiumReward()
    {
        var avatar = ContestParts.Avatar(172).At(-76, 0);
        var lives = BattlePassParts.Heart(128);
        var perks = Ui.Box("Perks").With([avatar, lives.Owner.Parent!.At(88, -4)]);
        PremiumCell.Goods.With([perks]);
        // Also enables the preview button, so that a tap on the perks reaches PreviewPremium.
        PremiumCell.ShowInstead(perks);
        BattlePassParts.ShowPerks(avatar, lives);
    }
}
