/*
 * Builds the card of one video gift once and afterwards only switches its parts on and off. Build
 * stacks the three backgrounds, the reward and both buttons; Show then picks the parts by the
 * gift's distance from the next one in the chain. The buttons are exposed because the popup
 * attaches their clicks.
 */
namespace LiveOps.UI;

public sealed partial class PopupOnlineRewards
{
    /// <summary>The card of one gift in the chain of videos.</summary>
    private sealed class AdRewardView : ICopiedWithOwner
    {
        public const float Width = 446;

        private readonly Image imgReward = Ui.Icon(156);
        private readonly Label txtReward = Ui.Text("", 64, TextStyle.Counter).Width(170);
        private readonly SceneObject claimed = GiftParts.ClaimedCard(Width);
        private readonly SceneObject waiting = Card(CardColor.Blue);
        private readonly SceneObject available = Card(CardColor.Violet);
        private readonly SceneObject offeredReward = Ui.Box("Reward", Width, 160);

        public JustButton btnCollect { get; } =
            Theme.Button("", ButtonColor.Amber, 350, 108, before: "icon-video").Named("Watch").Localize(LocalizationCommon.Claim);
        public JustButton btnLock { get; } = Theme.IconButton("icon-lock", ButtonColor.Grey, 200, 100).Named("Locked");
        public SceneObject Root { get; } = Ui.Box("Video gift", Width, GiftParts.CardHeight);

        /// <summary>
        /// The available background comes after the waiting one, since both are on for the next
        /// gift.
        /// </summary>
        public SceneObject Build(int number) => Root.Named($"Video gift {number}").With([
            waiting,
            available,
            claimed,
            offeredReward.With([imgReward.At(-80, 0), txtReward.At(96, -6)]),
            Ui.Picture("step-done", 84).Left(4).Top(2).Owner.With([Ui.Text($"{number}", 40).Shift(0, 2)]),
            btnCollect.Bottom(16),
            btnLock.Bottom(20),
        ]);

        /// <param name="reward">The card's row.</param>
        /// <param name="stepsAhead">0 for the next gift of the chain, less for claimed ones, more for locked ones.</param>
        /// <param name="mayWatch">False during the pause between two videos.</param>
        public void Show(RewardConfig reward, int stepsAhead, bool mayWatch)
        {
            RewardParts.ShowIcon(imgReward, reward);
            txtReward.Text = reward.GetRewardStrValue();
            // The reward sits at 52 to leave room for a button below it, and drops to 14 on a
            // claimed card, which has none.
            offeredReward.At(0, stepsAhead < 0 ? 14 : 52);
            claimed.SetActive(stepsAhead < 0);
            waiting.SetActive(stepsAhead >= 0);
            available.SetActive(stepsAhead == 0);
            btnLock.SetActive(stepsAhead > 0);
            // At −1 only the claimed card shows, at 1 the waiting card with its lock. At 0 the
            // violet card shows, and during the pause between videos it has no button at all.
            btnCollect.SetActive(stepsAhead == 0 && mayWatch);
        }

        private static SceneObject Card(CardColor color) => Theme.Card(color, Width, GiftParts.CardHeight, new(-80, 50));
    }
}
