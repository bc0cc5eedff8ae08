/*
 * Shows the state of a cauldron run at the pot and plays the steps after a brew. ShowStage draws
 * everything from the service at once; Cook, RevealReward, SlideToNextStage and OpenChest are
 * awaited animations that stop when their token is cancelled. Init must come first, because these
 * methods read the service and the reward display it stores. The hearth does not advance the run
 * itself: it reads PlayerStage whenever it draws, so the caller decides which stage is seen. After
 * a cancelled animation, Rest brings the objects back to their resting state.
 */
namespace Orlexia.MagicCauldron;

/// <summary>
/// The fire below the board: the pot with the stage's number, its reward, the run's progress and the chest. The popup says what happens
/// and when.
/// </summary>
internal sealed partial class CauldronHearth : Component, INeedsRect
{
    private const float ProgressSeconds = .45f;
    private const float botChangeDuration = .6f;
    private const float RewardFlightSeconds = .6f;
    private const string soundCook = "sfx_meat_sizzle";

    private static readonly Curve botChangeCurve = Curve.EaseInOut;

    private MagicCauldronService _Service = null!;
    private IToolTipService _Tooltip = null!;
    private IGameRewardDisplay _rewardItemRender = null!;

    /// <summary>The pot's front hides the bottles that sink into it.</summary>
    public bool IsPotMasked { set => potMask.SetActive(value); }

    /// <summary>
    /// The cast keeps the fraction: stage 3 of 8 gives .375, where whole numbers would give 0.
    /// </summary>
    private float StageProgress => _Service.PlayerStage / (float)_Service.MaxConfigStage;

    public void Init(MagicCauldronService service, IToolTipService toolTip, IGameRewardDisplay rewardDisplay)
    {
        _Service = service;
        _Tooltip = toolTip;
        _rewardItemRender = rewardDisplay;
        // Inactive children are included because the copy with the next stage is switched off at
        // this time and its pot needs the service too.
        foreach (var pot in Owner.GetAllInChildren<PotSkinImage>(includeInactive: true)) pot.Init(service);
    }

    public void ShowStage()
    {
        // PlayerStage counts from 0 and equals MaxConfigStage once the run is complete. The limit
        // then keeps the last stage on show: with 8 stages, PlayerStage 8 gives index 7 and the
        // text "8", while the progress bar uses the unlimited value and is full.
        var stage = Math.Min(_Service.PlayerStage, _Service.MaxConfigStage - 1);
        ShowChest(isOpen: _Service.IsRunComplete);
        txtPage.Text = $"{stage + 1}";
        potImage.Value!.UpdatePotSkin(_Service.MaxColor);
        _rewardItemRender.SetData(_Service.GetStageReward(stage));
        progressBar.FillAmount = StageProgress;

        lineList.Free();
        // Lines stand between stages, so 8 stages get 7 lines, at 1/8 to 7/8 of the bar's width.
        for (var line = 1; line < _Service.MaxConfigStage; line++)
            lineList.ShowNext().Rect.Anchor = new(line / (float)_Service.MaxConfigStage, .5f);
    }

    public void ShowChestRewards() => InfoRewards(chestBtn.Rect, _Service.ChestRewards);

    /// <summary>
    /// The waits and fades add up to 4.5 seconds. The pot's bounce is started without being
    /// awaited, so its length does not delay the steam.
    /// </summary>
    public async Task Cook(CancellationToken token)
    {
        CauldronSounds.Play(soundCook);
        await Frames.Seconds(.75f, token);
        wandFlash.Play();
        potImage.Value!.PlayBouncyTween().Forget(Name);
        await Frames.Seconds(.5f, token);
        potCookVFX.SetActive(true);
        await potCookVFX.TweenAlpha(1, .25f).From(0f).Wait(token);
        await Frames.Seconds(2.75f, token);
        await potCookVFX.TweenAlpha(0, .25f).Wait(token);
        potCookVFX.SetActive(false);
    }

    /// <summary>The reward rises out of the pot and flies to its place beside it.</summary>
    public async Task RevealReward(IGameRewardData reward, CancellationToken token)
    {
        rewardAnimIcon.Sprite = reward.ConvertToRewardItemSprite();
        txtRewardAnim.Text = reward.ToBareText();
        // The previous flight ended at the reward's place with a scale of 0, so both are reset or
        // the reward would stay invisible.
        rewardAnimTransform.AnchoredPosition = Vector2.Zero;
        rewardAnimTransform.LocalScale = Vector3.One;
        animationTrigger.SetActive(true);
        var isRevealed = false;
        // Subscribed before Play so that the clip's call cannot be missed, and removed in the
        // finally block so that a cancelled reveal leaves no handler behind for the next one.
        animationTrigger.OnTrigger += Reveal;
        try
        {
            animationTrigger.Play();
            CauldronSounds.Host?.PlaySoundRewardAppear();
            // Not awaited and not bound to the token, which is why Rest kills the bar's tweens.
            // The bar moves if PlayerStage has changed since it was last drawn.
            _ = progressBar.DOFillAmount(StageProgress, ProgressSeconds);
            await Frames.Until(() => isRevealed, token);
        }
        finally
        {
            animationTrigger.OnTrigger -= Reveal;
        }

        // The flying reward and its goal have different parents, so the goal's world position is
        // turned into the local space in which the tween works.
        var stand = rewardAnimTransform.Parent!.ToLocal(_rewardItemRender.Owner.Transform.Position);
        await Sequence.Create()
            .Append(rewardAnimTransform.TweenLocalJump(stand, 50, 1, RewardFlightSeconds))
            .Join(rewardAnimTransform.TweenScale(0, RewardFlightSeconds).SetEase(Ease.InQuad))
            .Wait(token);
        animationTrigger.SetActive(false);
        CauldronSounds.Host?.PlayCurrencyCollect();

        void Reveal() => isRevealed = true;
    }

    /// <summary>The pot leaves to the left, and pulls a copy with the next stage after it.</summary>
    public async Task SlideToNextStage(CancellationToken token)
    {
        // Expects PlayerStage to be advanced already and a next stage to exist, since the index is
        // not limited here as it is in ShowStage.
        var reward = _Service.GetStageReward(_Service.PlayerStage);
        botFake.Size = bot.Size;
        // The copy starts one width to the right inside bot. With a width of 1080 it goes from
        // 1080 to 0 on the screen while bot goes from 0 to -1080.
        botFake.AnchoredPosition = new(bot.Width, 0);
        botFake.Owner.SetActive(true);
        botFaketxtPage.Text = $"{_Service.PlayerStage + 1}";
        botFakeImage.Value!.UpdatePotSkin(_Service.MaxColor);
        botFakerewardIcon.Sprite = reward.ConvertToRewardItemSprite();
        botFaketxtReward.Text = reward.ToAmountText();
        await bot.TweenAnchoredX(-bot.Width, botChangeDuration).SetEase(botChangeCurve).Wait(token);
        // The real panel takes on the stage that the copy shows, then returns to the middle as the
        // copy is hidden. No wait lies between the two calls, so the exchange is not seen.
        ShowStage();
        ResetBottomPanel();
    }

    public async Task OpenChest(CancellationToken token)
    {
        ShowChest(isOpen: true);
        await chestOpenBtn.Transform.TweenPunchScale(new(.4f), .7f, vibrations: 4).Wait(token);
    }

    /// <summary>Clears what a sequence left behind when the popup was closed in the middle of it.</summary>
    public void Rest()
    {
        ResetBottomPanel();
        Tween.KillAll(progressBar);
        // A punch that was cut short can leave the open chest at an odd size.
        chestOpenBtn.SetScale(Vector3.One);
        animationTrigger.SetActive(false);
        potCookVFX.SetActive(false);
        IsPotMasked = false;
    }

    protected override void OnCreated()
    {
        chestBtn.RegisterOnClick(ShowChestRewards);
        chestOpenBtn.RegisterOnClick(() => InfoRewards(chestOpenBtn.Rect, _Service.ChestRewards));
        // The service is read at the click and not at registration, so these handlers may be
        // registered before Init has run.
        potBtn.RegisterOnClick(() => _Tooltip.ShowTextAt(potRect, _Service.IsActive
            ? LocalizationConstants.FIND_THE_CORRECT_RECIPE_AND_WIN_AMAZING_REWARDS
            : LocalizationConstants.THIS_IS_YOUR_LAST_CHANCE_TO_USE_JAM));
    }

    private void InfoRewards(UiRect rect, IGameRewardData[] rewards) => _Tooltip.ShowRewardsAt(rect, rewards);

    private void ShowChest(bool isOpen)
    {
        chestBtn.SetActive(!isOpen);
        chestOpenBtn.SetActive(isOpen);
    }

    private void ResetBottomPanel()
    {
        bot.AnchoredPosition = bot.AnchoredPosition with { X = 0 };
        botFake.Owner.SetActive(false);
    }
}
