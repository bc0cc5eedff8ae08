using LiveOps.UI;

namespace Runtime;

/// <summary>The chest for one of the first three places of a blitz.</summary>
public sealed class PopupRewardBlitzChest : FigureChestPopup
{
    private const string ANIM_1 = "2_Jump_up", ANIM_2 = "3_Jump_down", ANIM_3 = "4_Jump_down_landing", ANIM_4 = "5_Close_loop";
    private const string ANIM_5 = "6_Open", ANIM_6 = "7_Open_Loop";
    private const string SKIN_RANK_1 = "Chili/Chest_1", SKIN_RANK_2 = "Chili/Chest_2", SKIN_RANK_3 = "Chili/Chest_3";

    public static new SceneObject Build() => new PopupRewardBlitzChest().LayAroundFigure();

    protected override void SequenceChestStart()
    {
        // The skins count up from the plainest chest, the places down from the finest.
        Chest.Skin = m_chestType switch
        {
            ChestType.ChiliRank3 => SKIN_RANK_1,
            ChestType.ChiliRank2 => SKIN_RANK_2,
            _ => SKIN_RANK_3,
        };
        PlayInTurn(ANIM_1, ANIM_2, ANIM_3, ANIM_4);
    }

    protected override void SequenceChestEnd() => OpenAfter(PlayInTurn(ANIM_5, ANIM_6));
}
