using LiveOps.UI;

namespace Runtime.UI;

/// <summary>Uses one booster at a tap. It shows how many the player has, and until it is unlocked the level that opens it.</summary>
public sealed partial class BoosterButton : Component, INeedsRect
{
    private IDs.Booster _boosterType;
    private bool _isLocked;
    private bool _isWaitingForBoard;
    private Danger _danger;
    private bool _isLightOn;

    /// <summary>How near the level is to being lost. A full tray takes no booster any more.</summary>
    private enum Danger { None, LastPlace, TrayIsFull }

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

    /// <summary>The player sees it coming: what would help hops and stays lit, and is off as soon as it is too late.</summary>
    protected override void OnFrame()
    {
        var danger = DangerNow();
        if (danger == _danger) return;
        _danger = danger;
        _useBoosterButton.Interactable = danger != Danger.TrayIsFull;
        ShowColor();
        ShowLight();
        if (IsLit) Transform.TweenPunchScale(new(.12f, .2f, 0), .45f, vibrations: 3);
    }

    private static Danger DangerNow()
    {
        if (GameDirector.Current is not { Phase: LevelPhase.Playing or LevelPhase.Continuing } director) return Danger.None;
        return director.CacheHoles.PlacesLeft switch { 0 => Danger.TrayIsFull, 1 => Danger.LastPlace, _ => Danger.None };
    }

    /// <summary>Only what the player owns: nobody is sold anything in a hurry.</summary>
    private bool IsLit => _danger == Danger.LastPlace && !_isLocked && Data.GetBoosters(_boosterType) > 0
        && (_boosterType != IDs.Booster.b_Tray || !GameDirector.Instance.CacheHoles.IsFullHoleActive);

    private void OnCurrencyUpdated(BoosterChangedEvent e)
    {
        if (e.booster == _boosterType) UpdateBoosterAmount();
    }

    public void Init() => UpdateBoosterAmount();

    public void UpdateBoosterAmount()
    {
        var amount = Data.GetBoosters(_boosterType);
        ShowLight();
        _amountBadge.Owner.SetActive(!_isLocked);
        var text = amount > 0 ? amount.ToString() : "+";
        if (_amountBadge.label.Text == text) return;
        _amountBadge.label.Text = text;
        _amountBadge.Transform.Pulse(.35f).SetUnscaled();
    }

    public void SetLocked(bool isLocked)
    {
        _isLocked = isLocked;
        ShowColor();
        _lockedGroup.SetActive(isLocked);
        _mainIcon.Owner.SetActive(!isLocked);
        _lockText.Text = $"Lv.{UnlockLevel}";
        UpdateBoosterAmount();
        if (!isLocked) PlayUnlockEffect();
    }

    private void ShowColor()
    {
        var isTooLate = _danger == Danger.TrayIsFull;
        _useBoosterButton.img!.Sprite = Art.Get(_isLocked || _isWaitingForBoard || isTooLate ? "btn-grey" : "btn-blue");
        _mainIcon.Look = isTooLate ? Look.Grayscale : Look.Default;
    }

    private void ShowLight()
    {
        if (IsLit == _isLightOn) return;
        _isLightOn = !_isLightOn;
        Tween.KillAll(_unlockVFX);
        _unlockVFX.TweenFade(_isLightOn ? 1 : 0, .25f).SetUnscaled();
    }

    /// <summary>A light runs over the button, to say that it is ready.</summary>
    private void PlayUnlockEffect()
    {
        if (_isLightOn) return;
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
        if (director.IsAnimationInProgress)
        {
            if (!_isWaitingForBoard) StayGreyUntilBoardRests(director).Forget(ToString());
            return false;
        }
        return !director.CacheHoles.IsFullHoleActive || Refuse(LocalizationCommon.Plates_Maxed);
    }

    /// <summary>Only a refused tap turns the button grey: were it grey at every move, it would blink all through the level.</summary>
    private async Task StayGreyUntilBoardRests(GameDirector director)
    {
        _isWaitingForBoard = true;
        ShowColor();
        await Frames.Until(() => !director.IsAnimationInProgress, Owner.DestroyToken);
        _isWaitingForBoard = false;
        ShowColor();
        PlayUnlockEffect();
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
}
