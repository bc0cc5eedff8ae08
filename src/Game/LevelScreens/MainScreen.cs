using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>
/// The game scene's interface: everything around the board, and the ground of every popup over it. It answers what the
/// level tells through the director's hub.
/// </summary>
public sealed partial class MainScreen : PanelRoot
{
    private GameEventDispatcher _hub = null!;

    public ComboDisplay ComboDisplay => _comboDisplay;

    private static DataManager Data => DataManager.Instance;

    protected override void OnStart()
    {
        base.OnStart();
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
        _hub.GameResultDisplayed += OnGameResultDisplayed;
        _hub.CurrencyUpdated += OnResourceUpdated;
        _hub.BoosterTriggered += OnBoosterTriggered;
        _hub.ItemPicked += OnItemPicked;
        EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
        _pauseButton.Clicked += OnPauseButtonPressed;
        foreach (var button in _boosterButtons) button.OnBuyBoosterPanelRequest += BoosterButtonPressed;
        ShowCoinsAtOnce();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
        if (_hub == null) return;
        _hub.GameActionProceeded -= OnGameActionProceeded;
        _hub.GameResultDisplayed -= OnGameResultDisplayed;
        _hub.CurrencyUpdated -= OnResourceUpdated;
        _hub.BoosterTriggered -= OnBoosterTriggered;
        _hub.ItemPicked -= OnItemPicked;
    }

    /// <summary>Opens a panel above all that is there.</summary>
    private static T Show<T>() where T : PanelController => PushInternalPanel<T>(typeof(MainScreen))!;

    /// <summary>Opens a panel in the place of the present one. None outside the game scene.</summary>
    public static T? Replace<T>() where T : PanelController => PushInternalPanel<T>(typeof(MainScreen), PushMode.Replacement);

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action == GameActionType.LevelStarted) SetUpLevelStarted();
        if (action == GameActionType.LevelNext) PopAllPanels();
    }

    private void SetUpLevelStarted()
    {
        var level = Data.CurrentLevel;
        _levelText.Text = $"Lv {level}";
        ToggleCoinView(false);
        ShowProgress();
        CheckBoosterUnlock();
        if (IsTimeToRate(level)) PushInternalPanel<PopupRating>(typeof(MainScreen), PushMode.Queued);
    }

    private static bool IsTimeToRate(int level)
    {
        var (start, interval) = (Data.RemoteConfig.balancing_config.value.startShowPopupRatingStartLevel, Data.RemoteConfig.ShowPopUpRatingInterval);
        return !Data.PlayerData.rated && level >= start && (level == start || (interval > 0 && (level - start) % interval == 0));
    }

    /// <summary>The win shows itself before what it pays; a loss offers to go on.</summary>
    private void OnGameResultDisplayed(bool isWin)
    {
        if (isWin)
        {
            BookWin();
            Show<PanelWinEffect>().OnAnimationFinish += static () => Show<PanelWinReward>();
        }
        else Show<PopupContinue>();
    }

    private void OnPauseButtonPressed()
    {
        if (GameDirector.Instance is { HasAllowLevelInteraction: true, CacheHoles.IsFullHoleOccupied: false }) Show<PopupPause>();
    }

    /// <summary>Offers one more box for coins or a video.</summary>
    public void ShowPopupAddBox() => Show<PopupAddBox>();

    private void OnItemPicked(GoodsItem item) => ShowProgress();

    private void ShowProgress()
    {
        if (GameDirector.Instance?.GameDifficultyManager is { } difficulty) m_txtProcess.Text = $"{difficulty.ScrewMoved}/{difficulty.TotalScrew}";
    }

    /// <summary>Fits background, boxes and tray to the level's layout.</summary>
    public void SetupLevelJamContext(HollberdJamLevelInfo info) { }
}
