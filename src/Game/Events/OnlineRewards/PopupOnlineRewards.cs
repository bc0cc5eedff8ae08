/*
 * Draws today's gifts from the saved reward data and pays them out. Row 0 is the free gift and the
 * rows from 1 on form the chain of videos, where lastRwIdx marks the last one claimed. A click
 * leads through CollectReward, with a video for the chain, to Claim, which checks the row again,
 * pays, closes the popup and shows the reward. While the popup is enabled, gift changes and a new
 * day both lead to Refresh.
 */
using Analytics;
using Runtime.Manager;
using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>Offers the free gift of the hour and today's chain of gifts for videos.</summary>
public sealed partial class PopupOnlineRewards : ReportedPopup
{
    protected override string ReportName => "OnlineRewards";

    private static RewardModel m_rewardModel => DataManager.Instance.RewardModel;
    private static SessionModel m_sessionModel => SaveDataCollection.Instance.session;
    private static RewardData.OnlineReward Saved => m_rewardModel.data.onlineRw;
    /// <summary>
    /// Groups count from 1 and repeat: if there were 3, day 0 would give group 1, day 2 group 3 and
    /// day 3 group 1 again.
    /// </summary>
    private static RewardConfig[] Rows => m_rewardModel.GetOnlineReward(m_sessionModel.Days % Constants.ONLINE_REWARDS_GROUPS_AMOUNT + 1);

    /// <summary>Has the player take the free gift. Its words stand over the button, so the hand comes from below.</summary>
    private TutorialStepConfig[] _firstOnlineRewardTutorialConfig
    {
        get
        {
            var step = GiftParts.PressStep(m_rewardView.btnCollect, GiftTexts.HourlyLesson, lit: m_rewardView.Root);
            step.isHandBelow = true;
            step.onTutorialStepStartCallback = TrackTutorialStart;
            return [step];
        }
    }

    public void Refresh()
    {
        // Read once, since each use of Rows asks the model again.
        var rows = Rows;
        m_rewardView.Root.SetActive(rows.Length > 0);
        if (rows.Length > 0) m_rewardView.Show(rows[0], Saved.CountdownFree < 1);
        for (var i = 1; i <= m_adRewardViews.Count; i++)
        {
            var view = m_adRewardViews[i - 1];
            // A card without a row is hidden: with 4 rows, cards 1 to 3 show rows 1 to 3 and the
            // fourth goes.
            view.Root.SetActive(i < rows.Length);
            // With lastRwIdx at 2, rows 1 to 4 get −2, −1, 0 and 1: two claimed, row 3 next, row 4
            // locked.
            if (i < rows.Length) view.Show(rows[i], i - (Saved.lastRwIdx + 1), Saved.CountdownAd < 1);
        }
    }

    /// <summary>Claims row 0 at once, and any other row when its video has been watched.</summary>
    public void CollectReward(int index)
    {
        if (index == 0) Claim(index);
        else AdsManager.ShowRewardVideo(() => Claim(index), "online_bonus");
    }

    public void TrackTutorialStart() => Tracker.LogScreen("OBonus Tut");

    public void OnTutorialFinish() => DataManager.Instance.SetUpHasCompletedTutorial(LiveOpsFeature.OnlineRewards);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_rewardView.btnCollect.Clicked += () => CollectReward(0);
        foreach (var (i, view) in m_adRewardViews.Index())
        {
            // Card i stands for row i + 1, as row 0 is the free gift. Each pass of the loop has
            // its own i, so every handler keeps its own row.
            view.btnCollect.Clicked += () => CollectReward(i + 1);
            view.btnLock.Clicked += static () => MessagesManager.Instance.ShowToast(GiftTexts.EarlierGiftFirst.Get());
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Gift changes alter the saved state, while a new day changes which group the rows come
        // from.
        EventDispatcher.AddListener<OnlineRewardChangedEvent>(OnGiftsChanged);
        EventDispatcher.AddListener<NewDayStartedEvent>(OnGiftsChanged);
        // Both labels are given functions, so they follow the saved values even after a claim has
        // reset them.
        m_rewardView.txtCountdown.CountDown(static () => Saved.CountdownFree, static seconds => TimeHelper.FormatHhMmSs(seconds, 2));
        m_txtRefreshCountdown.CountDownIn(static time => GiftTexts.RefreshIn.Get(time), static () => Saved.Countdown);
        // Nothing is heard while the popup is disabled, so whatever changed meanwhile is caught up
        // here.
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<OnlineRewardChangedEvent>(OnGiftsChanged);
        EventDispatcher.RemoveListener<NewDayStartedEvent>(OnGiftsChanged);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        var isTaught = DataManager.Instance.PlayerData.hasDoneTutorials.Contains(LiveOpsFeature.OnlineRewards);
        // The lesson points at the free gift's button, which is hidden while its countdown runs.
        // The lesson then waits for a later showing.
        if (!isTaught && Saved.CountdownFree < 1)
            TutorialManager.Instance.StartCanvasTutorial(_firstOnlineRewardTutorialConfig, isPrioritized: true);
    }

    /// <summary>
    /// Generic so that one method can listen to both event types, whose contents it does not need.
    /// </summary>
    private void OnGiftsChanged<T>(T e) => Refresh();

    /// <summary>A watched video pays even when the popup has gone meanwhile.</summary>
    private void Claim(int index)
    {
        // Row 0 depends on its countdown, the others on the chain: with lastRwIdx at 2, row 2 is
        // taken and row 3 is not. The check stands here and not at the click because the state or
        // the day may change while a video plays.
        var isTaken = index == 0 ? Saved.CountdownFree > 0 : Saved.lastRwIdx >= index;
        if (isTaken || index >= Rows.Length) return;
        var rewards = DataManager.Instance.Transact(() =>
        {
            // Taking the free gift completes the lesson even if it was never shown, in the same
            // transaction as the claim.
            if (index == 0) OnTutorialFinish();
            return m_rewardModel.ClaimOnlineReward(index);
        });
        // The popup closes before the reward appears, and the reward popup is skipped if there is
        // no home panel; the gift has been claimed by then.
        Close();
        HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
    }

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
        /// The backgrounds come first and the buttons last, so that the reward, the number and the
        /// buttons lie over the cards.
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
            // Without a button below it, a claimed card's reward moves down from 52 to 14.
            offeredReward.At(0, stepsAhead < 0 ? 14 : 52);
            claimed.SetActive(stepsAhead < 0);
            // This is on for the next gift as well as for locked ones; the available card then
            // covers it on the next gift.
            waiting.SetActive(stepsAhead >= 0);
            available.SetActive(stepsAhead == 0);
            btnLock.SetActive(stepsAhead > 0);
            // The lock depends on the chain alone, but watching also needs the pause to be over,
            // so the next gift may show neither button.
            btnCollect.SetActive(stepsAhead == 0 && mayWatch);
        }

        private static SceneObject Card(CardColor color) => Theme.Card(color, Width, GiftParts.CardHeight, new(-80, 50));
    }

    /// <summary>The wide card of the free gift.</summary>
    private sealed class FreeRewardView : ICopiedWithOwner
    {
        private const float GiftX = -270, TextX = 150;

        private readonly Image imgReward = Ui.Icon(140);
        private readonly Label txtReward = RewardParts.Amount(170);
        private readonly SceneObject _inactiveGroup = Card(CardColor.Blue);
        private readonly Wiggling _wiggle = new() { Degrees = 7 };

        public JustButton btnCollect { get; } = Theme.Button("", width: 400, height: 124).Named("Free").Localize(LocalizationCommon.Free);
        public Label txtCountdown { get; private set; } = null!;
        public SceneObject Root { get; } = Ui.Box("Free gift", GiftParts.WideCard, GiftParts.CardHeight);

        public SceneObject Build()
        {
            // Made first, because the label is handed to the popup and the clock goes into the
            // waiting group below.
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
            // The three switches follow one flag: ready gives the button and the wiggle, not ready
            // the blue card with the clock.
            btnCollect.SetActive(isReady);
            _inactiveGroup.SetActive(!isReady);
            _wiggle.Enabled = isReady;
        }

        private static SceneObject Card(CardColor color) => Theme.Card(color, GiftParts.WideCard, GiftParts.CardHeight, new(GiftX, 0));
    }
}
