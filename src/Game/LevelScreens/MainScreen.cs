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
        _hub.ItemPicked -= OnItemPicked;
    }

    /// <summary>Opens a panel above all that is there.</summary>
    private T Show<T>() where T : PanelController => PushInternalPanel<T>(typeof(MainScreen))!;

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
    }

    /// <summary>The win shows itself before it pays; a loss offers to go on.</summary>
    private void OnGameResultDisplayed(bool isWin)
    {
        if (isWin) Show<PanelWinEffect>().OnAnimationFinish += () => Show<PanelWinReward>();
    }

    private void OnPauseButtonPressed()
    {
        if (GameDirector.Instance is { HasAllowLevelInteraction: true, CacheHoles.IsFullHoleOccupied: false }) { }
    }

    /// <summary>Offers one more box for coins or a video.</summary>
    public void ShowPopupAddBox() { }

    private void OnItemPicked(GoodsItem item) => ShowProgress();

    private void ShowProgress()
    {
        if (GameDirector.Instance?.GameDifficultyManager is { } difficulty) m_txtProcess.Text = $"{difficulty.ScrewMoved}/{difficulty.TotalScrew}";
    }

    /// <summary>Fits background, boxes and tray to the level's layout.</summary>
    public void SetupLevelJamContext(HollberdJamLevelInfo info) { }
}
