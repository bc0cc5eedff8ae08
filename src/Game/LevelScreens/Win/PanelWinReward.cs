namespace Runtime.UI;

/// <summary>
/// The coins of a won level. The player takes them, or watches a video to multiply them by what the running pointer shows. Nothing else
/// closes the panel, and it pays once.
/// </summary>
public sealed partial class PanelWinReward : AnimatedPanelController
{
    private const int UsualInterstitialLevel = 3, UsualVideoLevel = 2;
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
        _multiplierBar.CoinsChanged += coins => _claimAdButton.Label!.Text = $"{coins}";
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
        if (AdsManager.IsVideoStarting || !TryClaim()) return;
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
}
