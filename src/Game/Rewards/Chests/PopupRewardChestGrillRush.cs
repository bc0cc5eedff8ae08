/*
 * Dresses the chest by stage and plays its figure's animations in two runs, one that brings the
 * closed chest in and one that opens it. The rewards come out at the opening's "Open" moment,
 * which HandleEvent passes on to OnOpened.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>The chest for winning a round of the race.</summary>
public sealed class PopupRewardChestGrillRush : FigureChestPopup
{
    private const string ANIM_1 = "1_Jump_up", ANIM_2 = "2_Jump_down", ANIM_3 = "3_Jump_down_landing", ANIM_4 = "4_Close_loop";
    private const string ANIM_5 = "5_Open", ANIM_6 = "6_Open_Loop";
    private const string SKIN_STAGE_1 = "Chest_1", SKIN_STAGE_2 = "Chest_2", SKIN_STAGE_3 = "Chest_3";

    public static new SceneObject Build() => new PopupRewardChestGrillRush().LayAroundFigure();

    protected override void OnCreated()
    {
        base.OnCreated();
        Chest.MomentReached += HandleEvent;
    }

    protected override void SequenceChestStart()
    {
        Chest.Skin = m_chestType switch
        {
            ChestType.GrillRushStage3 => SKIN_STAGE_3,
            ChestType.GrillRushStage2 => SKIN_STAGE_2,
            _ => SKIN_STAGE_1,
        };
        PlayInTurn(ANIM_1, ANIM_2, ANIM_3, ANIM_4);
    }

    protected override void SequenceChestEnd() => OpenAfter(PlayInTurn(ANIM_5, ANIM_6));

    private void HandleEvent(string moment)
    {
        // Other moments are ignored, and a repeated "Open" does no harm because OnOpened returns
        // once the chest is open.
        if (moment == "Open") OnOpened();
    }
}
