using Analytics;
using LiveOps.UI;
using Runtime.Manager;

namespace Runtime.UI;

/// <summary>Uses one booster at a tap. It shows how many the player has, and until it is unlocked the level that opens it.</summary>
public sealed partial class BoosterButton : Component, INeedsRect
{
    /// <summary>So much food waits in the tray when the cart is explained.</summary>
    private const int FoodForCartTutorial = 4;

    private IDs.Booster _boosterType;
    private bool _isLocked;

    /// <summary>Raised when the button is tapped and the player has none of this booster.</summary>
    public event Action<IDs.Booster>? OnBuyBoosterPanelRequest;

    public IDs.Booster Type => _boosterType;
    public SceneObject Icon => _mainIcon.Owner;
    private static DataManager Data => DataManager.Instance;
    private int UnlockLevel => Data.RemoteConfig.balancing_config.value.GetBoosterUnlockLevel(_boosterType);

    protected override void OnCreated() => _useBoosterButton.Clicked += OnClickBoosterButton;

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<BoosterChangedEvent>(OnCurrencyUpdated); // raised by purchases, rewards and uses alike
        UpdateBoosterAmount();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<BoosterChangedEvent>(OnCurrencyUpdated);

    private void OnCurrencyUpdated(BoosterChangedEvent e)
    {
        if (e.booster == _boosterType) UpdateBoosterAmount();
    }

    public void Init() => UpdateBoosterAmount();

    public void UpdateBoosterAmount()
    {
        var amount = Data.GetBoosters(_boosterType);
        _amountBadge.Owner.SetActive(!_isLocked);
        var text = amount > 0 ? amount.ToString() : "+";
        if (_amountBadge.label.Text == text) return;
        _amountBadge.label.Text = text;
        _amountBadge.Transform.Pulse(.35f).SetUnscaled();
    }

    public void SetLocked(bool isLocked)
    {
        _isLocked = isLocked;
        _useBoosterButton.img!.Sprite = Art.Get(isLocked ? "btn-grey" : "btn-blue");
        _lockedGroup.SetActive(isLocked);
        _mainIcon.Owner.SetActive(!isLocked);
        _lockText.Text = $"Lv.{UnlockLevel}";
        UpdateBoosterAmount();
        if (!isLocked) PlayUnlockEffect();
    }

    /// <summary>A light runs over the button, to say that it is ready.</summary>
    private void PlayUnlockEffect()
    {
        Tween.KillAll(_unlockVFX);
        _unlockVFX.Color = Color.White.WithAlpha(0);
        _unlockVFX.TweenFade(1, .18f).SetLoops(2, backAndForth: true).SetUnscaled();
        _mainIcon.Transform.Pulse(.2f, .4f).SetUnscaled();
    }

    /// <summary>A level that is decided takes no booster: it would be spent for nothing.</summary>
    private void OnClickBoosterButton()
    {
        if (GameDirector.Current is not { MayPlayerAct: true } director) return;
        if (director.CacheHoles.IsFullHoleOccupied) return;
        if (_isLocked) MessagesManager.Instance.ShowToast(LocalizationCommon.Unlock_at_level_x, UnlockLevel);
        else if (CheckCanUseBooster()) UseOrBuy(director);
    }

    /// <summary>True when the board has a use for the booster now; otherwise a toast may say why not.</summary>
    public bool CheckCanUseBooster() => _boosterType switch
    {
        IDs.Booster.b_Tray => CheckCanUseTrayBooster(),
        IDs.Booster.b_ShoppingCart => CheckCanUseShoppingCartBooster(),
        _ => true,
    };

    private bool CheckCanUseTrayBooster()
    {
        var director = GameDirector.Instance;
        return !director.IsAnimationInProgress && (!director.CacheHoles.IsFullHoleActive || Refuse(LocalizationCommon.Plates_Maxed));
    }

    private static bool CheckCanUseShoppingCartBooster() =>
        !GameDirector.Instance.CacheHoles.IsCacheEmpty() || Refuse(LocalizationCommon.Plates_Are_Empty);

    private static bool Refuse(int text)
    {
        MessagesManager.Instance.ShowToast(text);
        return false;
    }

    private void UseOrBuy(GameDirector director)
    {
        if (!Data.IsEnoughBoosters(_boosterType, 1))
        {
            OnBuyBoosterPanelRequest?.Invoke(_boosterType);
            return;
        }
        director.Reports.BoosterUsed(_boosterType);
        Data.DeductBoosters(_boosterType, 1, _boosterType.ToString(), Constant.PLACEMENT_GROUP_INGAME);
        GameDirector.EventDispatcher.BoosterTriggered!(_boosterType);
    }

    // The first use of a booster: all but its button gets dark until the next press, which may already use it. The cart's lesson puts food
    // into the tray, and only the cart, which takes it away again, leads on.

    private (int Text, string Name) Tutorial => !Enum.IsDefined(_boosterType) ? (-1, "Unknown Booster") : _boosterType switch
    {
        IDs.Booster.b_Tray => (LocalizationCommon.Tutorial_Plate, "Plate"),
        IDs.Booster.b_Magnet => (LocalizationCommon.Tutorial_Shovel, "Shovel"),
        IDs.Booster.b_ShoppingCart => (LocalizationCommon.Tutorial_Fridge, "Shopping Cart"),
        IDs.Booster.b_Shuffle => (LocalizationCommon.Tutorial_Shuffle, "Shuffle"),
    };

    /// <summary>Does nothing under auto-play, or when the player has seen it.</summary>
    public async Task StartBoosterTutorial()
    {
        if (DataManager.Transitioned.IsAutoPlayActive || Data.PlayerData.hasDoneBoosterTutorials.Contains(_boosterType)) return;
        _amountBadge.Owner.SetActive(false);
        var isCart = _boosterType == IDs.Booster.b_ShoppingCart;
        var step = new TutorialStepConfig
        {
            progressConditionType = isCart ? TutorialStepType.ManualClick : TutorialStepType.AutoClick,
            targetButton = isCart ? _useBoosterButton : null,
            hasTextDisplay = true,
            text = LocalizationCommon.Get(Tutorial.Text),
            highlightedObjects = [Owner],
            handTapFocusObject = Owner,
            invertHandTapFocusObject = _boosterType == IDs.Booster.b_Shuffle,
            onTutorialStepStartCallback = TrackTutorialStart,
            onTutorialStepEndCallback = OnTutorialFinish,
        };
        if (GameDirector.Current is { } director && _boosterType is IDs.Booster.b_Tray or IDs.Booster.b_ShoppingCart)
        {
            step.highlightedObjects.Add(director.CacheHoles.Picture);
            if (isCart) await LetFoodLand(director);
        }
        if (_boosterType == IDs.Booster.b_Magnet && GameDirector.Current?.BoxesContainer is { } boxes)
            step.highlightedObjects.AddRange(boxes.ActualPlayingBoxes.Select(static box => box.Owner));
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    /// <summary>Before anything lies there, the cart would be refused.</summary>
    private static Task LetFoodLand(GameDirector director)
    {
        director.FillTray(FoodForCartTutorial);
        return Frames.Until(() => !director.CacheHoles.IsHoleAnimating, director.Flow);
    }

    private void TrackTutorialStart() => Tracker.LogScreen("Tutorial " + Tutorial.Name);

    private void OnTutorialFinish()
    {
        Data.SetUpHasCompletedBoosterTutorial(_boosterType);
        Tracker.LogScreen($"Ingame Level {Data.CurrentLevel}-2");
        if (this.IsAlive()) UpdateBoosterAmount();
    }
}
