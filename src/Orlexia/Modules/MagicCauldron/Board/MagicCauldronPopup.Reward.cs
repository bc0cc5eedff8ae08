namespace Orlexia.MagicCauldron;

// What follows a guess that wins. Everything is paid before the first frame of it.
public sealed partial class MagicCauldronPopup
{
    private const float botChangeDuration = .6f;
    private const float RewardFlightSeconds = .6f;

    private static readonly Curve botChangeCurve = Curve.EaseInOut;

    /// <summary>Pays the solved stage, brews its recipe, and goes on to the next stage or opens the chest.</summary>
    public async Task GetReward()
    {
        var token = ShowingToken;
        List<int> recipe = [.. _Service.GetCurrentResult()];
        if (_Service.CollectReward() is not { } reward) return;

        using var block = BlockInput();
        await Frames.Milliseconds(500, token);
        await selectingTray.SetNonInteractable(recipe, recipe, token);
        token.ThrowIfCancellationRequested();
        await PlayAnimCollectBottles(recipe);
        await Frames.Milliseconds(250, token);
        await RevealReward(reward, token);
        if (!_Service.IsRunComplete) await SlideToNextStage(token);
        await Frames.Milliseconds(100, token);
        if (_Service.IsRunComplete)
        {
            await OpenChest(token);
            return;
        }
        ReadColorCount();
        await NewStageAnim();
        await InitPopup();
    }

    /// <summary>The solved stage's shelves leave upward; the new one waits below the view.</summary>
    public async Task NewStageAnim()
    {
        var view = scrollRect.Viewport.Height;
        await ScrollTo(ScrollEnd + view);
        InitNonInteractableTrays();
        selectingTray.HideTray();
        contentBot.AnchoredPosition = new(0, -view / 2);
    }

    private async Task RevealReward(IGameRewardData reward, CancellationToken token)
    {
        rewardAnimIcon.Sprite = reward.ConvertToRewardItemSprite();
        txtRewardAnim.Text = reward.ToAmountText();
        rewardAnimTransform.AnchoredPosition = Vector2.Zero;
        rewardAnimTransform.LocalScale = Vector3.One;
        animationTrigger.SetActive(true);
        var isRevealed = false;
        animationTrigger.OnTrigger += Reveal;
        try
        {
            animationTrigger.Play();
            CauldronSounds.Host?.PlaySoundRewardAppear();
            _ = progressBar.DOFillAmount(StageProgress, animationTime);
            await Frames.Until(() => isRevealed, token);
        }
        finally
        {
            animationTrigger.OnTrigger -= Reveal;
        }

        var stand = rewardAnimTransform.Parent!.ToLocal(_rewardItemRender.Owner.Transform.Position);
        await Sequence.Create()
            .Append(rewardAnimTransform.TweenLocalJump(stand, 50, 1, RewardFlightSeconds))
            .Join(rewardAnimTransform.TweenScale(0, RewardFlightSeconds).SetEase(Ease.InQuad))
            .Wait(token);
        animationTrigger.SetActive(false);
        CauldronSounds.Host?.PlayCurrencyCollect();

        void Reveal() => isRevealed = true;
    }

    /// <summary>The bottom panel leaves to the left, and pulls a copy with the next stage after it.</summary>
    private async Task SlideToNextStage(CancellationToken token)
    {
        var reward = _Service.GetStageReward(_Service.PlayerStage);
        botFake.Size = bot.Size;
        botFake.AnchoredPosition = new(bot.Width, 0);
        botFake.Owner.SetActive(true);
        botFaketxtPage.Text = $"{_Service.PlayerStage + 1}";
        botFakeImage.Value!.UpdatePotSkin(_Service.MaxColor);
        botFakerewardIcon.Sprite = reward.ConvertToRewardItemSprite();
        botFaketxtReward.Text = reward.ToAmountText();
        await bot.TweenAnchoredX(-bot.Width, botChangeDuration).SetEase(botChangeCurve).Wait(token);
        ShowStage();
        ResetBottomPanel();
    }

    private async Task OpenChest(CancellationToken token)
    {
        ShowChest(isOpen: true);
        endObject.SetActive(true);
        CauldronSounds.Host?.PlaySoundRewardAppear();
        await chestOpenBtn.Transform.TweenPunchScale(new(.4f), .7f, vibrations: 4).Wait(token);
        IOptionalService<IGameRewardPresenter>.Service?.ShowRewardPopup(_Service.ChestRewards);
    }

    private void ResetBottomPanel()
    {
        bot.AnchoredPosition = bot.AnchoredPosition with { X = 0 };
        botFake.Owner.SetActive(false);
    }

    /// <summary>Clears what a sequence left behind when the popup was closed in the middle of it.</summary>
    private void ResetBrewing()
    {
        ResetBottomPanel();
        Tween.KillAll(progressBar);
        chestOpenBtn.SetScale(Vector3.One);
        animationTrigger.SetActive(false);
        potCookVFX.SetActive(false);
        potMask.SetActive(false);
    }
}
