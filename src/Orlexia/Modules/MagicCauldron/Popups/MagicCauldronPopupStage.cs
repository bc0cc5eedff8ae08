/*
 * Lists one row per configured stage and the chest above them, scrolled to the player's stage.
 * Build lays out a single stage row and the chest; the initializer hands over the service, which
 * InitPopup needs. StartEnter then runs InitPopup in each showing: it fills the rows, stacks them
 * and ends with RefreshPopup, which only updates their state and relies on the row count set
 * there.
 */
namespace Orlexia.MagicCauldron;

/// <summary>The stages of the run with their rewards, from the bottom up to the chest.</summary>
public sealed class MagicCauldronPopupStage : Popup
{
    private MagicCauldronService _Service = null!;
    private ScrollView scrollRect = null!;
    private List<UIMagicCauldronStageInfo> stageInfo = [];
    private UIMagicCauldronStageInfo stageChest = null!;
    private int stageCount;

    internal static MagicCauldronPopupStage Build()
    {
        var popup = new MagicCauldronPopupStage
        {
            stageInfo = [UIMagicCauldronStageInfo.BuildStage()],
            stageChest = UIMagicCauldronStageInfo.BuildChest(),
        };
        var rows = Ui.Box("Rows", 1080, 100).With(popup.stageInfo[0], popup.stageChest).Pivot(.5f, 1);
        Ui.Box(nameof(MagicCauldronPopupStage)).With([
            new MagicCauldronPopupStageInitializer(),
            popup,
            new FadeIn(),
            CauldronUi.Wall(),
            popup.scrollRect = Ui.Scroll(rows, 1080, 100).FillHeight(0, 214),
            CauldronUi.Field("Top").Top().With([
                CauldronUi.Sign(),
                ModuleUi.IconButton(new KButtonClosePopup(), "Close", "icon-close", ButtonColor.Red).Spot(1008, 72).Follows(2),
            ]),
        ]);
        return popup;
    }

    public void Init(MagicCauldronService magicCauldronService) => _Service = magicCauldronService;

    public void InitPopup()
    {
        stageInfo.Free();
        stageCount = _Service.MaxConfigStage;
        // The service counts stages from 0, the labels from 1.
        for (var stage = 0; stage < stageCount; stage++) stageInfo.ShowNext().SetData(stage + 1, _Service.GetStageReward(stage));
        // StackUpward follows the order of the children, so the chest must come last to stand on
        // top, whatever rows were added after it.
        stageChest.Owner.SetAsLastSibling();
        var rows = scrollRect.Content!;
        rows.Height = CauldronUi.StackUpward(rows.Owner.Children, from: 30);
        RefreshPopup();
    }

    public void RefreshPopup()
    {
        // PlayerStage equals the number of stages once all are paid. With 5 stages and PlayerStage
        // 2, rows 0 and 1 are claimed, row 2 is current, the rest are locked. The chest shares the
        // last stage's state: open at 4, claimed at 5.
        var current = _Service.PlayerStage;
        var last = stageCount - 1;
        for (var stage = 0; stage <= last; stage++) stageInfo[stage].Refresh(isUnlock: stage <= current, isClaimed: stage < current);
        stageChest.Refresh(isUnlock: last <= current, isClaimed: last < current);
        // Stage 2 of 5 gives 2 / 4 = .5. Min keeps a finished run at 1, and the check avoids
        // dividing by zero when there is one stage.
        if (last > 0) scrollRect.Position = new(0, Math.Min(current, last) / (float)last);
    }

    protected override async Task StartEnter()
    {
        await base.StartEnter();
        InitPopup();
    }
}

/// <summary>Hands the stage list its service.</summary>
public sealed class MagicCauldronPopupStageInitializer : Initializer<MagicCauldronPopupStage>
{
    protected override void Inject(MagicCauldronPopupStage client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
