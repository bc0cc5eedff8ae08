/*
 * Lays out the free gift's card and switches it between ready and waiting. Build must run before
 * the popup uses txtCountdown, because the clock's label is created there. Show then swaps the
 * button for the blue group with the clock and lets the gift wiggle only while it can be taken.
 */
namespace LiveOps.UI;

public sealed partial class PopupOnlineRewards
{
    /// <summary>The wide card of the free gift.</summary>
    private sealed class FreeRewardView : ICopiedWithOwner
    {
        private const float GiftX = -270, TextX = 150;

        private readonly Image imgReward = Ui.Icon(140);
        private readonly Label txtReward = RewardParts.Amount(170);
        /// <summary>
        /// Lies over the amber card and carries the clock, so switching this one object changes
        /// both the colour and the countdown.
        /// </summary>
        private readonly SceneObject _inactiveGroup = Card(CardColor.Blue);
        private readonly Wiggling _wiggle = new() { Degrees = 7 };

        public JustButton btnCollect { get; } = Theme.Button("", width: 400, height: 124).Named("Free").Localize(LocalizationCommon.Free);
        public Label txtCountdown { get; private set; } = null!;
        public SceneObject Root { get; } = Ui.Box("Free gift", GiftParts.WideCard, GiftParts.CardHeight);

        public SceneObject Build()
        {
            // The clock sits 4 units above the button's height, at nearly the same spot, as only
            // one of them is seen at a time.
            var clock = Theme.Clock(320, 88).At(TextX + 14, -56);
            txtCountdown = clock.label;
            return Root.With([
                Card(CardColor.Amber),
                _inactiveGroup.With([clock]),
                Ui.Picture("gift-teal", 236).At(GiftX - 30, 16).Owner.With([_wiggle]),
                imgReward.At(GiftX + 84, -24).Owner.With([txtReward]),
                Ui.Text("", 46, TextStyle.Label with { WrapsFirst = true }).Size(500, 120).At(TextX, 74).Localize(GiftTexts.EveryHour),
                btnCollect.At(TextX, -60),
            ]);
        }

        public void Show(RewardConfig reward, bool isReady)
        {
            RewardParts.ShowIcon(imgReward, reward);
            txtReward.Text = reward.GetRewardStrValue();
            // Button and waiting group get opposite values, so exactly one of them is on.
            btnCollect.SetActive(isReady);
            _inactiveGroup.SetActive(!isReady);
            _wiggle.Enabled = isReady;
        }

        private static SceneObject Card(CardColor color) => Theme.Card(color, GiftParts.WideCard, GiftParts.CardHeight, new(GiftX, 0));
    }
}
