using LiveOps.UI;
using Runtime.Gameplay;
using Runtime.UI;

namespace Runtime;

/// <summary>While its button is held, the front row fades and the food behind it shows in full colour.</summary>
public sealed class BackLineViewHandler : Component, INeedsRect, IPointerDown, IPointerUp
{
    private const float TWEEN_DURATION = .2f, FadedAlpha = .2f, StartTime = .1f;
    /// <summary>Seconds: in a common window the words lie over the coins.</summary>
    private const float WordsTime = 6;
    // A hand shows the button in one early level, and to players in need who have hardly used it.
    private const int TutorialLevel = 3, FewPlaces = 2, FewUses = 6;

    private readonly List<Tween> _itemTweens = [];
    private bool _isButtonHeld, _isActivated;
    private float _buttonHeldElapsedTime;
    private double _wordsEnd;
    private int _hintLevel;
    private GameEventDispatcher _hub = null!;
    private IDisposable? _interactionHold;

    /// <summary>A hand that presses the button and stays there.</summary>
    public required SceneObject HandHint { get; init; }
    /// <summary>What the hand means to say. Only its first showing needs them.</summary>
    public SceneObject Words { get; } = Ui.Box("Hold", 292, 84).With([
        new PopIn { From = .6f },
        TutorialLook.Plate(),
        Ui.Text("", 29, TutorialLook.Words).Fill(new Insets(20, 8, 20, 8)).Localize(LevelTexts.HoldToLookBehind),
    ]).Off();

    private static GameDirector Director => GameDirector.Instance;
    private static PlayerData Player => DataManager.Instance.PlayerData;
    private static bool Teaches => DataManager.Instance.RemoteConfig.balancing_config.value.enableBacklineViewTutorial;

    public static BackLineViewHandler Build()
    {
        var finger = TutorialLook.Finger().Angle(215);
        finger.Size(60, 60 * finger.Rect.Height / finger.Rect.Width);
        var ring = Ui.Picture("ring", 100).Named("Ring");
        var hand = Ui.Box("Hand", 1, 1).At(12, -8).With([TutorialLook.Holding(new(12, -26)), ring, finger]).Off();
        var handler = new BackLineViewHandler { HandHint = hand };
        HeadParts.Button("icon-eye").Named("Back row").Owner.With([handler, hand]);
        return handler;
    }

    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
        Director.CacheHoles.OnFreeCacheHoleCountChanged += OnFreeCacheHoleCountChanged; // the tray drops its listeners itself
    }

    protected override void OnDestroyed()
    {
        if (_hub != null) _hub.GameActionProceeded -= OnGameActionProceeded;
    }

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action != GameActionType.LevelStarted) return;
        _isActivated = _isButtonHeld = false; // the items that were faded are gone
        _buttonHeldElapsedTime = 0;
        ShowHint(Player.level == TutorialLevel && Teaches);
    }

    private void OnFreeCacheHoleCountChanged(int freeCacheHoleCount)
    {
        if (freeCacheHoleCount <= FewPlaces && Player.backlineViewUseAmount <= FewUses && Teaches) ShowHint(true);
    }

    /// <summary>Once shown, the hand stays until the button is used or another level begins. That one may want its words too.</summary>
    private void ShowHint(bool shows)
    {
        if (shows == HandHint.ActiveSelf && _hintLevel == Player.level) return;
        _hintLevel = Player.level;
        HandHint.SetActive(shows);
        Words.SetActive(shows && Player.level == TutorialLevel);
        _wordsEnd = Time.Now + WordsTime;
    }

    public void OnPointerDown(PointerEvent e) => _isButtonHeld = Director.MayPlayerAct;

    public void OnPointerUp(PointerEvent e)
    {
        // A touchpad can press and release within one frame: that is a short tap too.
        if (_isButtonHeld && _buttonHeldElapsedTime == 0) _buttonHeldElapsedTime = float.Epsilon;
        _isButtonHeld = false;
    }

    protected override void OnFrame()
    {
        if (Words.ActiveSelf && Time.Now >= _wordsEnd) Words.SetActive(false);
        if (_isButtonHeld)
        {
            if (!_isActivated && _buttonHeldElapsedTime >= StartTime) StartBacklineView();
            _buttonHeldElapsedTime += Time.Delta;
            return;
        }
        if (_isActivated) EndBacklineView();
        else if (_buttonHeldElapsedTime > 0) MessagesManager.Instance.ShowToast(LevelTexts.HoldToSeeBehind.Get());
        _buttonHeldElapsedTime = 0;
    }

    private void StartBacklineView()
    {
        _isActivated = true;
        ShowHint(false);
        Player.backlineViewUseAmount++;
        _interactionHold = Director.HoldInteraction();
        ShowRows(FadedAlpha, Color.White);
    }

    private void EndBacklineView()
    {
        _isActivated = false;
        _interactionHold?.Dispose();
        ShowRows(1, GoodsItem.BackRowColor);
    }

    private void ShowRows(float alpha, Color backRow)
    {
        foreach (var tween in _itemTweens) tween.Kill();
        _itemTweens.Clear();
        _itemTweens.AddRange(Director.EntitiesManager.FrontLayerItems.Select(item => item.TweenAlpha(alpha, TWEEN_DURATION)));
        foreach (var item in Director.EntitiesManager.BackLayerItems)
        {
            Tween.KillAll(item.Renderer); // it may still be fading in
            _itemTweens.Add(item.Renderer.TweenColor(backRow, TWEEN_DURATION));
        }
    }
}
