/*
 * Drives a chest figure whose skin follows the rank and whose "FX" moment releases the rewards
 * through OnOpened. Init of the base popup runs SequenceChestStart, which sets the skin and the
 * closed idle; opening the chest runs SequenceChestEnd. Both check names against the figure's data
 * first, so a missing one leaves the figure as it is.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>The chest for a place among the delivery champs. A missing animation or skin is logged and skipped.</summary>
public sealed class PopupRewardDeliveryChampChest : FigureChestPopup
{
    private const string m_skinRank1 = "level_1", m_skinRank2 = "level_2", m_skinRank3 = "level_3", m_skinRank4 = "level_4";

    public string m_animIdleClosed { get; set; } = "idle";
    public string m_animOpen { get; set; } = "action";
    /// <summary>Loops after the opening; empty for none.</summary>
    public string m_animIdleOpen { get; set; } = "";

    public static new SceneObject Build() => new PopupRewardDeliveryChampChest { m_animIdleOpen = "7_Open_Loop" }.LayAroundFigure();

    public FigureEntry? SetAnim(string name, bool loop) => HasAnim(name) ? Chest.Play(name, loop) : null;
    public FigureEntry? AddAnim(string name, bool loop) => HasAnim(name) ? Chest.Queue(name, loop) : null;

    /// <summary>
    /// An empty name or a figure without data gives false with no warning, so leaving
    /// m_animIdleOpen empty does not fill the log.
    /// </summary>
    public bool HasAnim(string name)
    {
        if (Chest.Data == null || name.Length == 0) return false;
        var found = Chest.Data.HasAnimation(name);
        if (!found) Log.Warning($"[DeliveryChamp] Gift animation '{name}' not found on {ChestName}.");
        return found;
    }

    public void SetChestSkin(string name)
    {
        if (Chest.Data == null || name.Length == 0) return;
        if (Chest.Data.HasSkin(name)) Chest.Skin = name;
        else Log.Warning($"[DeliveryChamp] Gift skin '{name}' not found on {ChestName}; keeping current skin.");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Chest.MomentReached += moment =>
        {
            if (moment == "FX") OnOpened();
        };
    }

    protected override void SequenceChestStart()
    {
        SetChestSkin(m_chestType switch
        {
            ChestType.DeliveryRank1 => m_skinRank1,
            ChestType.DeliveryRank2 => m_skinRank2,
            ChestType.DeliveryRank3 => m_skinRank3,
            _ => m_skinRank4,
        });
        SetAnim(m_animIdleClosed, loop: true);
    }

    protected override void SequenceChestEnd()
    {
        var opening = SetAnim(m_animOpen, loop: false);
        // The loop is queued only behind an opening that plays; without one, OpenAfter receives
        // null.
        if (opening != null) AddAnim(m_animIdleOpen, loop: true);
        OpenAfter(opening);
    }
}
