/*
 * Closes a season: the popup words itself by whether anything is left to collect, and the
 * collecting happens only after it has hidden. BeforeShowing merely asks the model, while
 * AfterHiding claims the leftovers and hands them to Show, which picks the popup that presents
 * them. The button's label therefore promises a claim that the button itself does not make.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Tells that the season is over. When it closes, the player gets every reward that was reached and not claimed.</summary>
public sealed class PopupBattlePassEnd : AnimatedPanelController, ILeadsOn
{
    private readonly SimpleTextButton m_btnOk = Theme.Button("", ButtonColor.Green, 560, 170).Named("Ok");
    private readonly Label m_txtMessage = BattlePassParts.Sentence();

    private static BattlePassModel BattlePassModel => SaveDataCollection.Instance.battlePass;

    public static SceneObject Build()
    {
        var popup = new PopupBattlePassEnd();
        return BattlePassParts.Celebration(popup, LocalizationLiveOps.battle_pass, popup.m_btnOk, [
            ShopParts.Goods("coffer-wood", 250, lag: .4f).At(-290, 40).Follows(3),
            ShopParts.Goods("coffer-royal", 250, lag: .8f).At(290, 40).Follows(4),
            ShopParts.Goods("feature-pass", 420).At(0, 110).Follows(2),
            popup.m_txtMessage.At(0, -220),
        ]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnOk.Clicked += BtnBack_Pressed;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // Either source is enough to speak of rewards: the model's own flag for owed ones, or a
        // count of claimable ones above zero.
        var hasRewards = BattlePassModel.OwesRewards || BattlePassModel.GetClaimableRewardCount() > 0;
        m_txtMessage.Text = hasRewards ? LocalizationLiveOps.Get(LocalizationLiveOps.bp_end) : BattlePassTexts.AllClaimed.Get();
        m_btnOk.Localize(hasRewards ? LocalizationCommon.Claim : LocalizationCommon.Continue);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        // Has to be read before the claim, since it asks what is left and the next line takes just
        // that.
        var isBank = BattlePassModel.IsBankAllThatIsLeft;
        var rewards = BattlePassModel.ClaimLeftovers();
        // The claim above is made even when there is no home panel or nothing comes of it; only
        // the presentation is skipped then.
        if (rewards.Length > 0 && HomeUIRoot.PanelHome is { } home) home.Follow(() => Show(home, rewards, isBank));
    }

    private static void Show(PanelHome home, RewardConfig[] rewards, bool isBank)
    {
        // The bank popup takes a single amount, so only the first reward is read. The caller has
        // checked that the array is not empty.
        if (isBank) home.Open<PopupBattleBonusBankReward>()?.Init((int)rewards[0].value);
        else home.ShowPopupReward(rewards);
    }
}
