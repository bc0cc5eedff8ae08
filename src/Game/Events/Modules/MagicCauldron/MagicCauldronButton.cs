/*
 * Keeps the home button in step with the Magic Cauldron's service, which holds the event's state.
 * OnCreated fetches the service, and OnStart subscribes to its callbacks if the feature is
 * unlocked; from then on they redraw the time, the dot and the pot or hide the button. A click
 * opens the popup that fits the event's phase. Separately, home calls PlayTween when HasEvent is
 * true, and the elixir cached by the service is dropped once its jump has been shown.
 */
using Orlexia.MagicCauldron;
using Orlexia.Shared;
using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>The Magic Cauldron's button at home: its time, its notice dot, and the elixir that jumps into it after won levels.</summary>
public sealed class MagicCauldronButton : TeaseableFeatureButton
{
    private CurrencyAttractionMoveFast iconAttraction = null!;
    /// <summary>Fills the emblem of a stage's pot, in which the board shows the stage's number.</summary>
    private Image _emblem = null!;
    private MagicCauldronService _service = null!;

    private Image m_potIcon => Face.Icon;

    public static SceneObject Build()
    {
        var button = new MagicCauldronButton { iconAttraction = CurrencyAttractionMoveFast.Build("icon-elixir", direction: 1) };
        var face = FeatureFace.Build("feature-pot", "side-teal");
        face.Icon.KeepAspect = true;
        face.Icon.Owner.Add(button._emblem = Ui.Picture("icon-star", 34).At(0, -19).Off());
        return button.Lay(face, button.iconAttraction);
    }

    /// <summary>True while won elixir is still to be shown.</summary>
    public bool HasEvent() => _service is { IsActive: true, IsCanShowEvent: true, CacheElixir: > 0 };

    public Task PlayTween() => ShowEvent();

    public Task ShowEvent()
    {
        // The animation runs on unawaited, so a caller that awaits this method does not wait for
        // the elixir to land. The −1 means that no test value is given.
        AnimateButtonAsync(-1).Forget(Name);
        return Frames.Next();
    }

    /// <param name="testValue">From 1 on, it is shown instead of the elixir that was won.</param>
    public async Task AnimateButtonAsync(int testValue)
    {
        // With 2 elixir cached, a testValue of 5 shows 5 and one of −1 shows 2. With nothing
        // cached, −1 ends the method on the next line.
        var amount = testValue >= 1 ? testValue : _service.CacheElixir;
        if (!_service.IsActive || amount < 1) return;
        await iconAttraction.Jump(amount);
        ScaleBtn();
        // The cache is cleared only after the jump, so HasEvent stays true until the elixir has
        // been seen. A test run clears it as well.
        _service.RemoveCacheElixir();
    }

    public void ScaleBtn()
    {
        // Ends any tween still running on the button, so that two do not pull at its scale
        // together. The new one shrinks it from 1.1 to 1 in 0.2 seconds.
        Tween.KillAll(Owner);
        Transform.TweenScale(1, .2f).From(new Vector3(1.1f)).SetEase(Ease.InQuad);
    }

    public async Task OnButtonClick()
    {
        // A run that waits for its finish to be confirmed still opens the main popup. The start
        // popup is left for an active event that the player has not begun.
        if (_service.IsEventStarted || _service.IsWaitingConfirmFinish)
        {
            await _service.ShowPopupMagicCauldron(queue: false);
            TrackImpression();
        }
        else if (_service.IsActive)
        {
            await _service.ShowPopupMagicCauldronStart(queue: false);
            TrackImpression();
        }
        else
        {
            _service.CheckPlayerEndEvent();
        }
    }

    public void TrackImpression() => Guard.Run(() => _service.TrackView(EventLiveOps.VIEW_FROM._home), this);

    public void UpdateTime(int seconds)
    {
        // The countdown is given a function rather than the number, so it reads the service's time
        // afresh; the seconds passed in only choose between word and countdown.
        if (seconds < 1) Face.ShowWord(LocalizationCommon.Finished, TagColor.Dark);
        else Face.ShowCountdown(() => _service.EventTimeLeft);
    }

    public void UpdateNoti(bool isShow)
    {
        Face.ShowBadge(isShow);
        // The pot follows the player's stage only while the run lasts; after its end the last
        // picture stays.
        if (!_service.IsRunComplete) UpdatePotIcon().Forget(Name);
    }

    public void ActiveButton() => OnUpdateServerData();
    public void OnEnded() => Owner.SetActive(false);

    public void OnUpdateServerData()
    {
        Owner.SetActive(_service.IsCanShowEvent);
        // A hidden button needs no redraw, and it gets a full one when the event can be shown
        // again.
        if (!_service.IsCanShowEvent) return;
        UpdateTime(_service.EventTimeLeft);
        UpdateNoti(_service.IsShowHomeNoti());
    }

    public void OnLanguageChanged()
    {
        // The word for a finished event is set from code, so it has to be set again in the new
        // language.
        if (IsUnlocked) UpdateTime(_service.EventTimeLeft);
    }

    protected override void OnCreated() => _service = IRequiredService<MagicCauldronService>.Service;

    protected override void OnStart()
    {
        Face.ShowBadge(false);
        // A locked button stops here: it gets no click handler and hears nothing from the service.
        if (!CheckUnlockStatus()) return;
        m_btnShowPopup.Clicked += () => OnButtonClick().Forget(Name);
        // A window that is open already must not wait for the next won level, or the teased button would vanish at its own level.
        _service.OnCheckActiveEvent();
        // Each registration below has its counterpart in OnDestroyed. One added here alone would
        // leave the service calling a destroyed button.
        _service.RegisterOnStart(ActiveButton);
        _service.RegisterOnEnd(OnUpdateServerData);
        _service.RegisterOnPlayerEnd(OnEnded);
        _service.RegisterOnUpdateNotice(UpdateNoti);
        _service.RegisterOnUpdateTime(UpdateTime);
        _service.RegisterOnUpdateServerData(OnUpdateServerData);
        EventDispatcher.AddListener<NewDayStartedEvent>(OnNewDay);
        // The callbacks report later changes only, so the present state is drawn once by hand.
        OnUpdateServerData();
    }

    protected override void OnEnabled() => LocalizationLiveOps.OnLanguageChanged += OnLanguageChanged;
    protected override void OnDisabled() => LocalizationLiveOps.OnLanguageChanged -= OnLanguageChanged;

    protected override void OnDestroyed()
    {
        // The service is null if the button goes before OnCreated has fetched it.
        _service?.UnregisterOnStart(ActiveButton);
        _service?.UnregisterOnEnd(OnUpdateServerData);
        _service?.UnregisterOnPlayerEnd(OnEnded);
        _service?.UnregisterOnUpdateNotice(UpdateNoti);
        _service?.UnregisterOnUpdateTime(UpdateTime);
        _service?.UnregisterOnUpdateServerData(OnUpdateServerData);
        EventDispatcher.RemoveListener<NewDayStartedEvent>(OnNewDay);
    }

    /// <summary>Home may stand open when the next window opens.</summary>
    private void OnNewDay(NewDayStartedEvent e) => _service.OnCheckActiveEvent();

    private async Task UpdatePotIcon()
    {
        // The button may be destroyed while the picture is awaited, so it is checked again
        // afterwards. Without a picture, icon and emblem stay as they were.
        if (await _service.GetPotHomeIcon() is not { } pot || !this.IsAlive()) return;
        m_potIcon.Sprite = pot;
        _emblem.SetActive(true);
    }
}
