using LiveOps.UI;
using Pexa;
using Runtime.Gameplay;
using Runtime.Manager;

namespace Runtime.UI;

/// <summary>
/// The game scene's interface: everything around the board, and the panel root of every popup over it. It subscribes to the director's
/// hub.
/// </summary>
public sealed partial class MainScreen : PanelRoot, IPopupRoot
{
    private GameEventDispatcher _hub = null!;
    private int _shownCoins;
    private PopupRemoveAds? _removeAdsPopup;

    public ComboDisplay ComboDisplay => _comboDisplay;
    public string PlacementGroup => Constant.PLACEMENT_GROUP_INGAME;

    private static DataManager Data => DataManager.Instance;
    /// <summary>True from the request to leave a level until the next one starts.</summary>
    private static bool IsLeavingGameplay => GameDirector.Current is { Phase: LevelPhase.Left or LevelPhase.Building };

    protected override void OnStart()
    {
        base.OnStart();
        EventDispatcher.AddListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
        Initialize();
    }

    private void Initialize()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
        _hub.GameResultDisplayed += OnGameResultDisplayed;
        _hub.BoosterTriggered += OnBoosterTriggered;
        _hub.PowerUpTriggered += OnPowerUpTriggered;
        _hub.ItemPicked += OnItemPicked;
        _pauseButton.Clicked += OnPauseButtonPressed;
        _bannerSlotRemoveButton.Clicked += OnRemoveADsButtonPressed;
        foreach (var button in _boosterButtons)
        {
            button.Init();
            button.OnBuyBoosterPanelRequest += BoosterButtonPressed;
        }
        ShowCoinsAtOnce();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        BattlePassScreens.Unload();
        ScreenSafeArea.KeepBannerRoom(false);
        EventDispatcher.RemoveListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
        if (_hub == null) return;
        _hub.GameActionProceeded -= OnGameActionProceeded;
        _hub.GameResultDisplayed -= OnGameResultDisplayed;
        _hub.BoosterTriggered -= OnBoosterTriggered;
        _hub.PowerUpTriggered -= OnPowerUpTriggered;
        _hub.ItemPicked -= OnItemPicked;
    }

    /// <summary>Opens a panel above all that is there.</summary>
    private static T Show<T>() where T : PanelController => PushInternalPanel<T>(typeof(MainScreen))!;

    public T? Open<T>() where T : PanelController => Show<T>();

    /// <summary>Opens a panel in the place of the present one. Null outside the game scene.</summary>
    public static T? Replace<T>() where T : PanelController => PushInternalPanel<T>(typeof(MainScreen), PushMode.Replacement);

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action == GameActionType.LevelStarted) SetUpLevelStarted();
        if (action is not (GameActionType.LevelReplayed or GameActionType.LevelNext or GameActionType.ReturnHome)) return;
        if (action == GameActionType.LevelNext) DismissPanels();
        RefreshBannerVisibility();
    }

    /// <summary>Closes all popups of the level, locked or not.</summary>
    private void DismissPanels()
    {
        foreach (var panel in Panels) panel.Lock(false);
        PopAllPanels();
    }

    private void SetUpLevelStarted()
    {
        RefreshBannerVisibility();
        UpdateLevelText();
        UpdateCurrencyText();
        ToggleCoinView(false);
        ShowProgress();
        CheckBoosterUnlock();
        if (IsTimeToRate(Data.CurrentLevel)) Show<PopupRating>();
    }

    private void UpdateLevelText()
    {
        _levelPlate.label.Text = $"Lv {Data.CurrentLevel}";
        _levelPlate.image!.Sprite = Art.Get("pill" + GameDirector.Instance.GameDifficultyManager.PictureEnding);
    }

    private static bool IsTimeToRate(int level)
    {
        var start = Data.RemoteConfig.balancing_config.value.startShowPopupRatingStartLevel;
        var interval = Data.RemoteConfig.ShowPopUpRatingInterval;
        return !Data.PlayerData.rated && level >= start && (level == start || (interval > 0 && (level - start) % interval == 0));
    }

    /// <summary>The win shows itself before what it pays; a loss offers to go on.</summary>
    private void OnGameResultDisplayed(bool isWin)
    {
        DismissPanels(); // the last food may have been on its way while the player opened one
        TutorialManager.Instance.StopAllTutorials(); // or while a lesson began
        if (isWin) Show<PanelWinEffect>().OnAnimationFinish += OnPanelWinAnimationFinish;
        else Show<PopupContinue>();
    }

    private static void OnPanelWinAnimationFinish() => Show<PanelWinReward>();

    /// <summary>A popup is on the screen, be it on its way in or out.</summary>
    public bool ShowsPopup => Owner.Children.Any(static child => child.ActiveSelf && child.Get<PanelController>() != null);

    /// <summary>Offers one more box for coins or a video.</summary>
    public void ShowPopupAddBox() => Show<PopupAddBox>();

    private void OnItemPicked(GoodsItem item) => ShowProgress();

    private void ShowProgress()
    {
        if (GameDirector.Instance?.GameDifficultyManager is { } difficulty)
        {
            _progress.Text = $"{difficulty.ScrewMoved}/{difficulty.TotalScrew}";
        }
    }

    // Boosters open one after another as the player's level rises. Every start of such a level presents the new one, and nobody stands
    // there without it.

    private void CheckBoosterUnlock()
    {
        foreach (var button in _boosterButtons)
        {
            var unlockLevel = Data.RemoteConfig.balancing_config.value.GetBoosterUnlockLevel(button.Type);
            button.SetLocked(Data.CurrentLevel <= unlockLevel);
            if (Data.CurrentLevel != unlockLevel) continue;
            Give(button.Type);
            Present(button);
        }
    }

    /// <summary>The first time there may be several. Whoever has used them up gets one for the next try.</summary>
    private static void Give(IDs.Booster type)
    {
        var isKnown = Data.PlayerData.hasDoneBoosterTutorials.Contains(type);
        var gift = isKnown ? 1 : Data.OwnSegment?.booster_default ?? 1;
        if (Data.GetBoosters(type) < gift) Data.SetBooster(type, gift, "_freeWhenUnlock");
    }

    private void Present(BoosterButton button)
    {
        var popup = Show<PopupUnlockBooster>();
        popup.SetBoosterType(button.Type);
        popup.OnUnlockPanelClosed += _ => RunUnlockPopupUnlockBoosterAnimationAsync(button).Forget(ToString());
    }

    /// <summary>The booster flies to its button, which opens.</summary>
    private async Task RunUnlockPopupUnlockBoosterAnimationAsync(BoosterButton button)
    {
        using var hold = GameDirector.Current?.HoldInteraction();
        await _boosterUnlockAnimation.PlayAsync(button.Type, button.Rect);
        button.SetLocked(false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_reach_target);
        await Frames.Seconds(.5f, Owner.DestroyToken);
        await button.StartBoosterTutorial();
    }

    private void OnBoosterTriggered(IDs.Booster type)
    {
        if (type == IDs.Booster.b_Magnet) ShowEffect<MagnetVFXPanel>(milliseconds: 500);
        if (type == IDs.Booster.b_Shuffle) ShowEffect<ShuffleVFXPanel>(milliseconds: 500);
        if (type is IDs.Booster.b_Magnet or IDs.Booster.b_Shuffle) FlyToMiddle(_boosterButtons.First(b => b.Type == type).Icon);
    }

    /// <summary>The icon leaves its button at once, and grows on its way to where the effect takes over from it.</summary>
    private void FlyToMiddle(SceneObject icon)
    {
        const float time = .5f, effectGrows = .12f, growth = 2.4f;
        var flyer = icon.CopyInPlace(_flyLayer);
        Sequence.Create()
            .Append(flyer.Rect.TweenAnchored(Vector2.Zero, time).SetEase(Ease.OutCubic))
            .Join(flyer.Transform.TweenScale(flyer.Transform.LocalScale * growth, time).SetEase(Ease.OutCubic))
            .AppendInterval(effectGrows)
            .OnComplete(flyer.Destroy).SetTarget(flyer);
    }

    private void OnPowerUpTriggered(IDs.PowerUp type, int amount)
    {
        if (type == IDs.PowerUp.p_Hammer) ShowEffect<HammerVFXPanel>(milliseconds: 1000);
        if (type == IDs.PowerUp.p_Wand) ShowEffect<MagicWandVFXPanel>(milliseconds: 0);
    }

    private void ShowEffect<T>(int milliseconds) where T : BoosterVFXPanel =>
        BoosterEffects.Show<T>(_flyLayer, milliseconds).Forget(ToString());

    /// <summary>Opens the purchase popup, when the player has none of this booster.</summary>
    private static void BoosterButtonPressed(IDs.Booster type) => Show<PopupBooster>().SetBoosterType(type);

    // The pause, by its button or the Escape key.

    private bool IsPauseButtonInReach =>
        Input.AllAt(WorldPoint.ScreenArea(_pauseButton.Rect).Center) is [var top, ..] && top.GetInParents<JustButton>() == _pauseButton;

    /// <summary>A level that is decided cannot be quit any more.</summary>
    private static void OnPauseButtonPressed()
    {
        if (GameDirector.Instance is { MayPlayerAct: true, CacheHoles.IsFullHoleOccupied: false }) Show<PopupPause>();
    }

    /// <summary>Escape presses the pause button, unless a lesson, an advertisement or anything else lies over it.</summary>
    protected override void OnBackKey()
    {
        if (IsPauseButtonInReach) _pauseButton.Click();
    }

    // The coin counter. It lies above popups that deal in coins.

    /// <summary>The coins of a win are the player's at once. The counter leaves them out until the next level begins.</summary>
    private static bool AwaitsCoins => GameDirector.Current is { Phase: LevelPhase.Won };

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.currency == IDs.Currency.c_Coin) UpdateCurrencyText();
    }

    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (Array.Exists(e.rewards, static r => r.type == IDs.RwType.r_NoAds)) RefreshBannerVisibility();
    }

    /// <summary>In a level nothing flies: the coin counter has counted up by itself.</summary>
    public void TweenRewards(RewardConfig[] rewards, params Transform[] from) { }

    private void ShowCoinsAtOnce()
    {
        _shownCoins = Data.PlayerData.coins;
        _coins.label.Text = $"{_shownCoins}";
    }

    private void UpdateCurrencyText()
    {
        var coins = Data.PlayerData.coins;
        if (AwaitsCoins || coins == _shownCoins) return;
        _coins.label.CountTo(_shownCoins, coins);
        _shownCoins = coins;
    }

    /// <summary>Lifts the counter above the popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable)
    {
        _coinCanvas.OverrideSorting = enable;
        if (enable) UpdateCurrencyText();
    }

    /// <summary>Set by the scene that holds the stall.</summary>
    public JamContext Jam { get; set; } = null!;

    public void SetupLevelJamContext(HollberdJamLevelInfo info) => Jam.Dress(info);

    // The banner shows only while the level is played, so that nobody hits it instead of a popup's button.

    public bool HasBannerHidingPanel() => Panels.Any(static panel => panel is not IKeepInGameBannerVisible);

    public void RefreshBannerVisibility()
    {
        if (!IsActiveAndEnabled) return;
        KeepBannerRoom(GameDirector.IsInGameBannerEligible);
        var isHidden = HasBannerHidingPanel() || IsLeavingGameplay;
        ToggleBannerSlots(!Data.IsRemoveAds && Data.RemoteConfig.HasBanner(BannerPlacement.InGame) && !isHidden);
        if (!isHidden) GameDirector.CheckInitBanner();
        else if (ServiceLocator.Global.TryGet<IAdService>(out var ads)) ads.HideBanner(); // also one that is still on its way
    }

    /// <summary>The ground of the banner. It lies below the window's edge until there is room for one.</summary>
    public void ToggleBannerSlots(bool pActive) => _bannerSlot.SetActive(pActive);

    /// <summary>The room stays while a popup hides the banner, or the board would change its size behind every one of them.</summary>
    private void KeepBannerRoom(bool kept)
    {
        _removeButtonPlace.SetActive(kept);
        PlaceBoosters(besideButton: kept);
        ScreenSafeArea.KeepBannerRoom(kept);
    }

    /// <summary>Offers to play without ads, while a banner is there to be got rid of.</summary>
    private void OnRemoveADsButtonPressed()
    {
        if (!GameDirector.Instance.MayPlayerAct || Data.IsRemoveAds) return;
        if (ServiceLocator.Global.TryGet<IAdService>(out var ads) && ads.IsBannerShowing)
            PushPanelToTop(_removeAdsPopup ??= PopupRemoveAds.Build());
    }

    protected override void OnAnyChildShow(PanelController pPanel)
    {
        base.OnAnyChildShow(pPanel);
        RefreshBannerVisibility();
    }

    protected override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        RefreshBannerVisibility();
    }
}
