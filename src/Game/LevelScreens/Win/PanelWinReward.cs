using Runtime._Asssets.Scripts.Config.Dificulty;

namespace Runtime.UI;

/// <summary>
/// The coins of a won level. The player takes them, or watches a video to multiply them by what the running pointer shows. Nothing else
/// closes the panel, and it pays once.
/// </summary>
public sealed partial class PanelWinReward : AnimatedPanelController
{
    private const int UsualInterstitialLevel = 3, UsualVideoLevel = 2;
    private const float GrowTime = .25f;

    private int _baseCoinReward = 20;
    private bool _isClaimed;

    private static DataManager Data => DataManager.Instance;
    /// <summary>The player's level has moved on already.</summary>
    private static int WonLevel => Data.CurrentLevel - 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        _claimButton.Clicked += OnClaimButtonClick;
        _claimAdButton.Clicked += OnClaimAdButtonClick;
        _claimAdButton.Owner.Add(new PressTrigger { Down = _ => _multiplierBar.Hold(true), Up = _ => _multiplierBar.Hold(false) });
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Lock(true);
        _isClaimed = false;
        _baseCoinReward = Data.RemoteConfig.coin_in_out_config.value.baseLevelRewardCoin;
        _rwCoinText.Text = $"+{_baseCoinReward}";
        _claimButton.Label!.Text = $"{_baseCoinReward}";
        OfferVideo();
        this.AnswerOnAutoPlay(ContinueOnAutoPlay);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Analytics.Tracker.LogScreen($"Reward Level {WonLevel}");
    }

    private void OfferVideo()
    {
        var offered = Data.CurrentLevel > (Data.OwnSegment?.reward_endgame_lv ?? UsualVideoLevel);
        _multiplierBar.Owner.SetActive(offered);
        _claimAdButton.Owner.SetActive(offered);
        if (offered) _multiplierBar.Init();
        if (Data.OwnSegment is { } segment)
            (segment.is_reward_coin_button_on_right_side ? _claimButton : _claimAdButton).Owner.SetAsLastSibling();
    }

    /// <summary>Back and taps beside the panel do not lose the coins.</summary>
    protected override void BtnBack_Pressed() { }

    private void OnClaimButtonClick()
    {
        if (!TryClaim()) return;
        _multiplierBar.StopAndGetMultiplier();
        var adsFrom = Data.OwnSegment?.inter_lv ?? UsualInterstitialLevel;
        if (Data.CurrentLevel <= adsFrom || !Data.RemoteConfig.IsInterstitialEnabled) ClaimRewards(1, false);
        else AdsManager.ShowInterstitial(() => ClaimRewards(1, false), Constants.FA_WinLevel, $"Inter Level {WonLevel}", false);
    }

    private void OnClaimAdButtonClick()
    {
        if (_isClaimed) return;
        var multiplier = _multiplierBar.StopAndGetMultiplier();
        AdsManager.ShowRewardVideo(() =>
        {
            if (TryClaim()) ClaimRewards(multiplier, true);
        }, Constant.RW_PLACEMENT_2X_COIN_LEVEL_REWARD);
    }

    /// <summary>True once in a showing: later taps bring neither coins nor advertisements.</summary>
    private bool TryClaim()
    {
        if (_isClaimed) return false;
        _isClaimed = true;
        return true;
    }

    /// <summary>Pays the video's share. The base coins were granted when the win was booked.</summary>
    private void ClaimRewards(float rwMul, bool isBonus)
    {
        var bonus = isBonus ? (int)(_baseCoinReward * rwMul) - _baseCoinReward : 0;
        Data.AddCoins(bonus, Constant.PLACEMENT_GROUP_BONUS, Constant.PLACEMENT_WIN_LEVEL);
        var goesHome = Data.CurrentLevel > Data.UserSegmentConfig.return_home_after_win_start_lv;
        Leave(goesHome ? GameActionType.ReturnHome : GameActionType.LevelNext);
    }

    private void Leave(GameActionType action)
    {
        Lock(false);
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(action);
        Close();
    }

    private void ContinueOnAutoPlay()
    {
        if (TryClaim()) Leave(GameActionType.ReturnHome);
    }

    // The parts of the panel come one after another: the words, the way to the next feature, the coins with their buttons.

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayRewardPanelSequenceAsync().Forget(ToString());
    }

    /// <summary>The groups keep their room while they wait, so that the frame does not change under the player's eyes.</summary>
    private async Task PlayRewardPanelSequenceAsync()
    {
        _rewardGroup.Transform.LocalScale = Vector3.Zero;
        try
        {
            var hasNext = TryGetNextFeatureSprite(Data.CurrentLevel, out var next, out var previous);
            _featureGroup.SetActive(hasNext);
            _featureGroup.Transform.LocalScale = Vector3.Zero;
            _levelCompletedTW.Play();
            await Frames.Seconds(.25f, Owner.DestroyToken);
            if (hasNext) await ShowNextFeature(next, previous);
        }
        finally
        {
            // Without its buttons nobody could leave the panel, so they come whatever has failed.
            if (this.IsAlive()) await _rewardGroup.Transform.TweenScale(1, GrowTime);
        }
    }

    /// <summary>The first feature that the player has yet to meet, and the level of the one before it.</summary>
    private static bool TryGetNextFeatureSprite(int currentLevel, out FeatureMileStoneConfig nextFeature, out int previousFeature)
    {
        previousFeature = 0;
        nextFeature = default;
        foreach (var feature in Data.RemoteConfig.leveling_config.GetFeatureMileStoneConfigs())
        {
            nextFeature = feature;
            if (feature.levelMilestone >= currentLevel) return true;
            previousFeature = feature.levelMilestone;
        }
        return false;
    }

    private async Task ShowNextFeature(FeatureMileStoneConfig next, int previous)
    {
        var done = Data.CurrentLevel - previous;
        var steps = next.levelMilestone - previous;
        var bar = m_newFeatureProgressBar;
        m_newFeatureIcon.Sprite = next.icon;
        var (name, rule) = LevelTexts.Of(next.feature);
        _featureName.Text = name.Get();
        _featureText.Text = done == steps // it comes with the next level, where a player should know what it does
            ? rule.Get()
            : LocalizationCommon.Get(LocalizationCommon.Unlock_at_level_x, next.levelMilestone);
        bar.Max = steps;
        bar.Value = done - 1;

        await Frames.Seconds(.1f, Owner.DestroyToken);
        await _featureGroup.Transform.TweenScale(1, GrowTime);
        await Frames.Seconds(.15f, Owner.DestroyToken);
        Fill(bar, (done - 1) / (float)steps, done / (float)steps);
        await Frames.Seconds(.2f, Owner.DestroyToken);
        var fill = bar.FillAmount;
        bar.Value = done;
        bar.FillAmount = fill; // it may still be on its way
    }

    private static void Fill(ProgressBar bar, float from, float to) =>
        Tween.Share(MathF.Max(to - from, .2f), share => bar.FillAmount = float.Lerp(from, to, share)).SetTarget(bar);
}
