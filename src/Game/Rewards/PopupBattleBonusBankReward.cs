/*
 * Shows a coin amount below a picture of the bank, scales both in with one clip, and sends the
 * coins flying when the popup hides. Init must come before hiding, since its amount feeds both the
 * label and the flight. The continue button appears only when the clip has ended.
 */
using System.Collections;
using LiveOps.UI;
using Runtime.UI;

namespace Runtime;

/// <summary>Presents the coins of the battle pass's bonus bank, which have already been granted.</summary>
public sealed class PopupBattleBonusBankReward : PanelController
{
    private readonly Animator m_animator = new() { Unscaled = true };
    private readonly Label m_txtRewardAmount = Ui.Text("", 130, TextStyle.Counter).Named("Amount").Width(900).At(0, -400);
    private int m_rewardAmount;

    public static SceneObject Build()
    {
        var popup = new PopupBattleBonusBankReward { enableFXTransition = true, btnBack = Theme.TapAnywhere() };
        // The amount stays at scale 0 until .6 s, while the bank pops in and swings, then
        // overshoots to 1.2 at .8 s and settles at .95 s. "Bank" and "Amount" must match the names
        // given to the objects.
        popup.m_animator.Clips.Add(new AnimationClip("Open")
            .On("Bank").Scale((0, 0), (.25f, 1.12f), (.4f, 1)).Angle((.4f, 0), (.5f, 7), (.6f, -7), (.7f, 5), (.8f, 0))
            .On("Amount").Scale((0, 0), (.6f, 0), (.8f, 1.2f), (.95f, 1)));
        return Ui.Box(nameof(PopupBattleBonusBankReward)).With([
            popup,
            popup.m_animator,
            new Image { Visible = false },
            Ui.Box("Light").With([new FadeIn(), Theme.NightShade(), .. RewardPopupBase.Feast(40)]),
            Ui.Particles(Effects.Coins).At(0, 160),
            Ui.Picture("bank", 600).Named("Bank").At(0, 40),
            popup.m_txtRewardAmount,
            Theme.Ribbon("", 860).At(0, 715).LocalizeLiveOps(LocalizationLiveOps.Bonus_Bank),
            Ui.Box("Continue").With([popup.btnBack, new Image { Visible = false }, RewardPopupBase.Hint()]),
        ]);
    }

    public void Init(int rewardAmount)
    {
        m_rewardAmount = rewardAmount;
        m_txtRewardAmount.Text = $"{rewardAmount}";
    }

    protected override IEnumerator IE_ShowFX()
    {
        btnBack.SetActive(false);
        m_animator.Play("Open");
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chest_opening);
        yield return Pause.Until(() => m_animator.NormalizedTime >= 1);
        btnBack.SetActive(true);
    }

    protected override IEnumerator IE_HideFX() => ModalAnimations.FadeOut(Owner);

    protected override void AfterHiding()
    {
        base.AfterHiding();
        // Reset after the fade-out, so the next showing does not start transparent.
        CanvasGroup.Alpha = 1;
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        // Starts before hiding, while the label still marks the place the coins leave from.
        this.PopupRoot()?.TweenRewards([RewardConfig.Coins(m_rewardAmount)], m_txtRewardAmount.Rect);
    }
}
