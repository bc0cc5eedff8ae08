/*
 * Decides whether a card shows a chest or its rewards, and fills the matching views.
 * RefreshRewards sets the chest first, then picks a layout by the number of rewards; a chest step
 * shows none of them. Its contents come up through ShowRewardsInfoBox instead, from the same
 * GetDisplayRewards list.
 */
namespace LiveOps.UI;

// What the card shows of the step's rewards.
public sealed partial class EndlessSaleStepItem
{
    /// <summary>The rows of the step's shop item, then its own; null when both are empty.</summary>
    public RewardConfig[]? GetDisplayRewards()
    {
        // The order matters when space runs out: with two shop rows and two of the step's own, the
        // last of its own is not shown.
        RewardConfig[] rewards = [.. GetShopItem()?.GetRewards() ?? [], .. m_config?.GetRewards() ?? []];
        return rewards.Length > 0 ? rewards : null;
    }

    public void RefreshRewards()
    {
        if (m_config == null) return;
        ShowChest(m_config);
        // An empty list makes chosen null, which hides all three layouts in the loop below.
        var rewards = HasChest ? [] : GetDisplayRewards() ?? [];
        var chosen = rewards.Length switch
        {
            0 => null,
            1 => m_singleSet,
            2 => m_rewardViewsDuo,
            _ => m_rewardViewsTriple,
        };
        // Comparing a null count gives false, so a step without a layout does not warn. Only more
        // than three rewards do.
        if (chosen?.Count < rewards.Length)
            Log.Warning($"[EndlessSale] Step {m_config.order} has {rewards.Length} rewards but its layout only shows {chosen.Count}.");

        foreach (var layout in Layouts)
        {
            layout[0].Owner.Parent!.SetActive(layout == chosen);
            for (var i = 0; i < layout.Count; i++)
            {
                var isShown = layout == chosen && i < rewards.Length;
                layout[i].SetActive(isShown);
                if (isShown) layout[i].Init(rewards[i]);
            }
        }
        // Runs after the loop because it reads the reward of a view that Init has just filled.
        if (chosen == m_singleSet) ShowHeapOfCoins(m_singleSet[0]);
    }

    /// <summary>Appends the reward views that are on screen.</summary>
    public void CollectRewardIcons(List<RewardView> icons) => icons.AddRange(
        Layouts.SelectMany(static layout => layout).Where(static view => view.reward != null && view.Owner.ActiveInHierarchy));

    /// <summary>Tells what a chest holds. Nothing happens for a step without one.</summary>
    public void ShowRewardsInfoBox()
    {
        if (!HasChest) return;
        if (GetDisplayRewards() is not { } rewards)
        {
            Log.Warning($"[EndlessSale] Chest step {m_config!.order} ('{m_config.iap_id}') has nothing to preview.");
            return;
        }

        // A chest without a picture has no visible icon, so the box points at the whole card.
        var target = ChestVisual != null ? chestIcon.Rect : Rect;
        var isInLowerHalf = WorldPoint.ToScreen(target).Y < Screen.Height / 2f;
        MessagesManager.Instance.ShowRewardsInfoBox(rewards, target, isInLowerHalf, pRowCount: 1, pColCount: 4);
    }

    private void ShowChest(EndlessSaleConfig step)
    {
        // Chest 1 is index 0. A number beyond the list, such as 4, gives null: a warning is
        // logged, and both icon and button are switched off. HasChest keeps the index from going
        // below 0.
        var picture = HasChest ? chestIcons.ElementAtOrDefault(step.chest - 1) : null;
        if (HasChest && picture == null)
            Log.Warning($"[EndlessSale] Step {step.order} asks for chest {step.chest} but no icon is wired for it.");
        chestIcon.Sprite = picture;
        chestIcon.SetActive(picture != null);
        m_btnChest.SetEnable(picture != null);
    }
}
