/*
 * Builds the two kinds of row that the stage list shows. BuildStage makes a numbered row with a
 * reward and a piece of track; BuildChest makes a taller one with a tappable chest. Both call
 * Plate, which creates the lights, the claimed and locked backgrounds and the tick that Refresh
 * switches. The nullable fields stay null in the chest row, and the other half of the class skips
 * them there.
 */
namespace Orlexia.MagicCauldron;

public sealed partial class UIMagicCauldronStageInfo
{
    /// <summary>
    /// Height of a stage row and so the distance between two nodes. The track pieces and the
    /// chest's node are measured by it.
    /// </summary>
    private const float Step = 196;
    private const float TrackX = -400;

    private SceneObject? line;
    private SceneObject[] currentStageLight = [];
    private SceneObject backgroundClaim = null!;
    private Label? txtStage;
    private SceneObject lockIcon = null!;
    private InterfaceReference<IGameRewardDisplay> _rewardDisplay = new();
    private SceneObject tickIcon = null!;
    private KButton? btnChest;
    private bool _fadeRewardWhenClaimed;
    private CanvasGroup? _rewardCanvasGroup;

    internal static UIMagicCauldronStageInfo BuildStage()
    {
        var row = new UIMagicCauldronStageInfo { _fadeRewardWhenClaimed = true };
        var reward = GameRewardItemRender.Build<GameRewardItemRender>(124).At(-70, 4);
        reward.txtAmount.Size(230, 90).At(195, 0);
        reward.txtAmount.FontSize = 70;
        reward.txtAmount.Align = TextAlign.Left;
        row._rewardDisplay = new(reward);
        row._rewardCanvasGroup = reward.Owner.Add(new CanvasGroup());

        // Each row carries the track from its own node up to the next one.
        row.line = Ui.Picture("bar-fill", Step + 40, 40).Angle(90).At(TrackX, Step / 2).Owner;
        var litNode = Ui.Picture("blitz-node-lit").At(TrackX, 0).Owner;
        // The track pieces are turned upright and centred half a step up. The fill is 236 long and
        // runs from -20 to 216, so it overlaps the nodes at 0 and 196. The nodes come later in the
        // list to cover its ends.
        Ui.Box("Stage", 1080, Step).With([
            row,
            Ui.Picture("blitz-bar", Step + 70, 70).Angle(90).At(TrackX, Step / 2),
            row.line,
            Ui.Picture("blitz-node").At(TrackX, 0),
            row.Plate(164, reward, litNode),
            row.txtStage = Ui.Text("", 58).Size(90, 80).At(TrackX, 2),
        ]);
        return row;
    }

    internal static UIMagicCauldronStageInfo BuildChest()
    {
        var row = new UIMagicCauldronStageInfo();
        row.btnChest = Ui.Box("Chest", 280, 270).At(0, 22).With(Ui.Picture("coffer-royal", 290)).Tappable(new KButton());
        // The offset keeps the last gap equal to a step: the middles of a stage row and the chest
        // row are 98 + 150 = 248 apart, and 248 - 52 = 196. Change it along with either height.
        var node = Ui.Picture("blitz-node").At(TrackX, -52).Owner.With(Ui.Picture("icon-star", 72).At(0, 2));
        Ui.Box("Final chest", 1080, 300).With(row, node, row.Plate(250, row.btnChest, null));
        return row;
    }

    /// <param name="height">Of the plate.</param>
    /// <param name="prize">What stands in its middle.</param>
    /// <param name="litNode">Shown once the row is claimed; it is placed from the middle of the row.</param>
    private SceneObject Plate(float height, UiPart prize, SceneObject? litNode)
    {
        const float x = 90, width = 770;
        // Both lights are larger than the plate. For a stage the soft one is 384 high in a row of
        // 196, so it spills over the neighbours.
        currentStageLight =
        [
            Ui.Picture("soft-light", width + 300, height + 220).At(x, 0).Owner,
            Ui.Picture("blitz-row-next", width + 16, height + 12).At(x, 0).Owner,
        ];
        // The lit node sits inside this box, so one switch shows it together with the claimed
        // background.
        backgroundClaim = Ui.Box("Claimed").With(Ui.Picture("blitz-row-done", width, height).At(x, 0), litNode);
        lockIcon = Ui.Box("Locked").With(Ui.Picture("blitz-row", width, height).At(x, 0), Ui.Picture("icon-lock", 88).At(x + 300, 4));
        tickIcon = Ui.Picture("pot-correct", 92).At(x + 300, 4).Owner;
        return Ui.Box("Plate").With([
            currentStageLight[0],
            currentStageLight[1],
            backgroundClaim,
            lockIcon,
            tickIcon,
            Ui.Box("Prize", 1, 1).At(x, 0).With(prize),
        ]);
    }
}
