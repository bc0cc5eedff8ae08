/*
 * Books the loss as soon as it is shown, then waits for a choice. Trying again, with or without a
 * video, first passes WithALife, which sends a player without lives to PopupOutOfLive. Replaying
 * and going home both pass the interstitial check and end in Proceed, which unlocks the popup,
 * raises the action and closes. _isLeaving lets only the first choice through.
 */
using LiveOps.UI;

namespace Runtime.UI;

/// <summary>The level is lost. The player tries again, perhaps with boosters for a video, or goes home.</summary>
public sealed class PopupLevelFailed : AnimatedPanelController
{
    /// <summary>
    /// Applies when the player's segment sets no level of its own.
    /// </summary>
    private const int UsualInterstitialLevel = 3;
    /// <summary>
    /// The full height has room for the video button; BeforeShowing takes VideoHeight off when
    /// Refresh reports that there is none.
    /// </summary>
    private const float Height = 810 + PowerUpChoice.Height, VideoHeight = 172;

    private readonly SimpleTextButton _tryAgainButton = Theme.Button("", width: 620, height: 164)
        .Named("Try again").Localize(LocalizationCommon.Try_Again);
    private readonly PlayWithAdsButton m_btnPlayWithAds = PlayWithAdsButton.Build(LocalizationCommon.Retry_With);
    private readonly PowerUpChoice _powerUps = PowerUpChoice.Build();
    private readonly SceneObject _lostLife = Ui.Box("Lost life");
    private readonly Image _unlimitedLives = Ui.Picture("icon-heart-infinity", 190);

    /// <summary>
    /// Stays true while an interstitial runs, so a second tap cannot start another action.
    /// BeforeShowing resets it for the next loss.
    /// </summary>
    private bool _isLeaving;

    private static DataManager Data => DataManager.Instance;

    public static SceneObject Build()
    {
        var popup = new PopupLevelFailed();
        return Theme.Popup(popup, "", 900, Height, [
            Ui.Picture("light-pool", 700, 330).Top(80),
            popup._lostLife.With([
                Ui.Picture("icon-heart-broken", 190).Top(136).Shift(-64, 0),
                Ui.Text("-1", 104, TextStyle.Counter).Width(160).Top(166).Shift(92, 0),
            ]),
            popup._unlimitedLives.Top(136),
            popup._powerUps.Top(370),
            Ui.Column("Buttons", 22).Bottom(100).Follows(3).With([popup.m_btnPlayWithAds, popup._tryAgainButton]),
        ]).LocalizeTitle(LocalizationCommon.Level_Failed).WithBear("sad").Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tryAgainButton.Clicked += BtnTryAgain_Pressed;
        m_btnPlayWithAds.Clicked += BtnPlayWithAds_Pressed;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Lock(true);
        _isLeaving = false;
        _lostLife.SetActive(!Data.HasInfLives);
        _unlimitedLives.SetActive(Data.HasInfLives);
        // Booked here and not in a button's handler, so the loss counts whichever way the player
        // leaves, and WithALife looks at the lives only afterwards.
        LevelLoss.Book(surrendered: false);
        _powerUps.BeforeShowing();
        this.SetFrameHeight(m_btnPlayWithAds.Refresh() ? Height : Height - VideoHeight);
        this.AnswerOnAutoPlay(TryAgainOnAutoPlay);
    }

    private void BtnTryAgain_Pressed() => WithALife(Replay);
    /// <summary>
    /// Lives are checked before the video, so nobody watches one and is then refused the retry.
    /// </summary>
    private void BtnPlayWithAds_Pressed() => WithALife(() => m_btnPlayWithAds.Watch("watch_ads_retry_level", Replay));
    private void Replay() => CheckInterstitialAndProceedGameAction(GameActionType.LevelReplayed);

    /// <summary>
    /// Going home needs no life, so it skips WithALife.
    /// </summary>
    protected override void BtnBack_Pressed() => CheckInterstitialAndProceedGameAction(GameActionType.ReturnHome);

    private void WithALife(Action retry)
    {
        if (_isLeaving) return;
        if (Data.HasEnoughLives)
        {
            retry();
            return;
        }
        Lock(false);
        MainScreen.Replace<PopupOutOfLive>();
    }

    private void CheckInterstitialAndProceedGameAction(GameActionType type)
    {
        if (_isLeaving) return;
        // Set before the ad, because Proceed may run only when the ad calls back.
        _isLeaving = true;
        // Without a segment value, level 2 proceeds at once, while level 3 shows an interstitial
        // if both remote switches are on.
        var adsFrom = Data.OwnSegment?.inter_retry_lv ?? UsualInterstitialLevel;
        if (Data.CurrentLevel >= adsFrom && Data.RemoteConfig is { IsInterstitialEnabled: true, IsInterstitialEnabledOnLevelLose: true })
            AdsManager.ShowInterstitial(() => Proceed(type), Constants.FA_ReplayLose, $"Inter Level {Data.CurrentLevel}", false);
        else Proceed(type);
    }

    private void TryAgainOnAutoPlay()
    {
        // Auto play goes straight to Proceed, without the check for lives or an interstitial.
        if (!_isLeaving) Proceed(GameActionType.LevelReplayed);
    }

    private void Proceed(GameActionType type)
    {
        Lock(false);
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(type);
        Close();
    }
}
