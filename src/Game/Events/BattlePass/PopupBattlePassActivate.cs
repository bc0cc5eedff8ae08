/*
 * Shows up to three granted rewards as icons and sends those icons flying when the popup closes.
 * Build only lays out the panel with unfilled icons, so Init has to be called with the rewards
 * afterwards. Back later reads the same icons to learn what to animate, which makes them the state
 * shared by both steps.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Presents what came with the purchase of the pass, which has already been granted.</summary>
public sealed class PopupBattlePassActivate : CoinCoveringPanel, ILeadsOn
{
    private const int IconCount = 3;

    private readonly SimpleTextButton m_btnContinue = Theme.Button("", ButtonColor.Green, 560, 170).Named("Continue");
    private readonly RewardIcon[] m_rewardIcons = [.. Enumerable.Range(0, IconCount).Select(static _ => RewardIcon.Build(230, true))];

    public static SceneObject Build()
    {
        var popup = new PopupBattlePassActivate();
        var icons = popup.m_rewardIcons.Select(static (icon, i) => (UiPart)icon.Follows(3 + i));
        popup.m_btnContinue.Localize(LocalizationCommon.Continue);
        var rewards = Ui.Row("Rewards", 64).At(0, 130).With([.. icons]);
        var panel = BattlePassParts.Celebration(popup, LocalizationLiveOps.congratulation, popup.m_btnContinue, [
            rewards,
            Theme.Tag("", TagColor.Green, 400, 80).At(0, -100).LocalizeLiveOps(LocalizationLiveOps.activated).Follows(5),
            BattlePassParts.Sentence().At(0, -240).LocalizeLiveOps(LocalizationLiveOps.unlock_bp_desc),
        ]);
        var card = rewards.Parent!;
        card.Parent!.Add(Theme.Confetti()).SiblingIndex = card.SiblingIndex; // behind the words
        return panel;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnContinue.Clicked += BtnBack_Pressed;
    }

    /// <summary>An avatar and a frame share the first icon. Rewards beyond the icons are not shown.</summary>
    public void Init(RewardConfig[] rewards)
    {
        var avatar = Array.Find(rewards, static row => row.type == IDs.RwType.r_Avatar);
        // A frame is looked for only beside an avatar; without one it stays in the list as a
        // reward with its own icon.
        var frame = avatar == null ? null : Array.Find(rewards, static row => row.type == IDs.RwType.r_AvatarFrame);
        // The avatar moves to the front because only icon 0 is given the frame's id. For example,
        // coins, frame, avatar becomes avatar, coins: two icons lit and the third off. Without a
        // pair the order stays as it came.
        RewardConfig[] shown = frame == null ? rewards : [avatar!, .. rewards.Where(row => row != avatar && row != frame)];
        for (var i = 0; i < m_rewardIcons.Length; i++)
        {
            m_rewardIcons[i].SetActive(i < shown.Length);
            if (i < shown.Length) m_rewardIcons[i].Init(shown[i], i == 0 && frame != null ? frame.id : RewardIcon.PlayersOwn);
        }
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_win);
    }

    public override void Back()
    {
        // The base call may leave the popup open, or it may have been closed already. Comparing
        // the state before and after lets the rewards fly only on the call that really closes it.
        var wasDisplayed = Displayed;
        base.Back();
        if (!wasDisplayed || Displayed) return;
        var icons = Array.FindAll(m_rewardIcons, static icon => icon.Owner.ActiveSelf && icon.reward != null);
        this.PopupRoot()?.TweenRewards([.. icons.Select(static icon => icon.reward!)], [.. icons.Select(static icon => icon.Transform)]);
    }
}
