using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.UI;

namespace Runtime;

/// <summary>While its button is held, the front row fades and the food behind it shows in full colour.</summary>
public sealed class BackLineViewHandler : Component, INeedsRect, IPointerDown, IPointerUp
{
    private const float TWEEN_DURATION = .2f, FadedAlpha = .2f, ShortTap = .1f;
    // A hand shows the button in one early level, and to players in need who have hardly used it.
    private const int TutorialLevel = 3, FewFreeHoles = 2, FewUses = 6;

    private readonly List<Tween> _itemTweens = [];
    private bool _isButtonHeld, _isActivated;
    private float _buttonHeldElapsedTime;
    private GameEventDispatcher _hub = null!;
    private IDisposable? _interactionHold;

    public required SceneObject HandHint { get; init; }

    private static GameDirector Director => GameDirector.Instance;
    private static PlayerData Player => DataManager.Instance.PlayerData;
    private static bool Teaches => DataManager.Instance.RemoteConfig.balancing_config.value.enableBacklineViewTutorial;

    public static SceneObject Build()
    {
        var hand = Ui.Picture("hand", 84).Pivot(.36f, .05f).At(14, 4).Angle(215);
        hand.Owner.Add(new IdlePulse { Strength = .12f });
        var button = HeadParts.Button("icon-eye").Named("Back row").Owner;
        return button.With([new BackLineViewHandler { HandHint = hand.Owner.Off() }, hand]);
    }

    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
        Director.CacheHoles.OnFreeCacheHoleCountChanged += OnFreeCacheHoleCountChanged;
    }

    protected override void OnDestroyed()
    {
        if (_hub != null) _hub.GameActionProceeded -= OnGameActionProceeded;
    }

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action != GameActionType.LevelStarted) return;
        _isActivated = _isButtonHeld = false; // the items that were faded are gone
        Owner.SetActive(Player.level > 1); // the first level has one row, and enough to learn
        HandHint.SetActive(Teaches && Player.level == TutorialLevel);
    }

    private void OnFreeCacheHoleCountChanged(int freeCacheHoleCount)
    {
        if (Teaches && freeCacheHoleCount <= FewFreeHoles && Player.backlineViewUseAmount <= FewUses) HandHint.SetActive(true);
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
        if (_isButtonHeld)
        {
            if (!_isActivated && _buttonHeldElapsedTime >= ShortTap) StartBacklineView();
            _buttonHeldElapsedTime += Time.Delta;
            return;
        }
        if (_isActivated) EndBacklineView();
        if (_buttonHeldElapsedTime is > 0 and < ShortTap) MessagesManager.Instance.ShowToast(LevelTexts.HoldToSeeBehind.Get());
        _buttonHeldElapsedTime = 0;
    }

    private void StartBacklineView()
    {
        _isActivated = true;
        HandHint.SetActive(false);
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
