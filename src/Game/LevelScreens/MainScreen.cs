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
        m_battlePassAssetsAB.Unload();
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
}
