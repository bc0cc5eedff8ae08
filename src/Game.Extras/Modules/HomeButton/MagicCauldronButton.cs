/*
 * Mirrors the state of the cauldron service on a home button and opens the popup that fits that
 * state. Init must supply the service before OnStart, which registers the handlers and draws the
 * first state. From then on the service's callbacks refresh visibility, label, badge and pot until
 * the button is destroyed. A host can also ask for a pending elixir animation and have it played.
 */
using Orlexia.Shared;

namespace Orlexia.MagicCauldron;

/// <summary>A home button for hosts without one of their own. Such a host must provide an <see cref="INotificationService"/>.</summary>
public sealed partial class MagicCauldronButton : KButton, IButtonCollector
{
    private MagicCauldronService _service = null!;
    private int _Priority;

    public int Priority => _Priority;

    public void Init(MagicCauldronService argument) => _service = argument;

    /// <summary>
    /// The pattern is false for a null service too, so a host may ask before Init has run.
    /// </summary>
    public bool HasEvent() => _service is { IsActive: true, IsCanShowEvent: true, CacheElixir: > 0 };

    public Task ShowEvent()
    {
        // Starts the animation without awaiting it, so the caller waits only for Frames.Next() and
        // not for the elixir to land.
        AnimateButtonAsync().Forget(Name);
        return Frames.Next();
    }

    /// <summary>Lets the elixir won since the last visit jump into the button.</summary>
    public async Task AnimateButtonAsync()
    {
        if (!_service.IsActive || _service.CacheElixir < 1) return;
        await iconAttraction.Jump(_service.CacheElixir);
        ScaleBtn();
        // Cleared only after the jump, so HasEvent stays true during the flight and the amount is
        // kept if the jump throws.
        _service.RemoveCacheElixir();
    }

    public void ScaleBtn()
    {
        Tween.KillAll(Owner);
        Transform.TweenScale(1, .2f).From(new Vector3(1.1f)).SetEase(Ease.InQuad);
    }

    /// <summary>
    /// Only a negative time reads as finished; zero is still formatted as a time.
    /// </summary>
    public void UpdateTime(int pTime) =>
        _TxtTime.Text = pTime < 0 ? OrlexLocalizationText.Of(LocalizationConstants.FINISHED) : GameHelper.SecondToStringShort(pTime);

    public void UpdateNoti(bool isShow)
    {
        _IWTNoti.Owner.SetActive(isShow);
        // Once the run is complete, or without a skin name, the pot keeps the skin it last had.
        if (!_service.IsRunComplete && _service.GetPotSkinName() is { } skin) _PotAnim.Player.Skin = "Pot/" + skin;
    }

    public void OnCheckNotEnoughLevel(bool pIsNotEnoughtLv)
    {
        GreyScaleImages(pIsNotEnoughtLv);
        if (pIsNotEnoughtLv) _TxtTime.Text = $"Level {_service.LevelUnlockEvent}";
    }

    public void GreyScaleImages(bool pIsGrey)
    {
        foreach (var image in _GreyIms) image.GreyScale(pIsGrey);
    }

    public void ActiveButton()
    {
        // Must come first: it writes the time on the label, which the level text then replaces on
        // a locked button.
        OnUpdateServerData();
        OnCheckNotEnoughLevel(_service.IsNotUnlockEvent);
    }

    /// <summary>
    /// Not final: a later start or server update shows the button again if IsCanShowEvent is true.
    /// </summary>
    public void OnEnded() => Owner.SetActive(false);

    public void OnUpdateServerData()
    {
        Owner.SetActive(_service.IsCanShowEvent);
        UpdateTime(_service.EventTimeLeft);
        UpdateNoti(_service.IsShowHomeNoti());
    }

    protected override void OnStart()
    {
        _service.RegisterOnStart(ActiveButton);
        _service.RegisterOnEnd(OnUpdateServerData);
        _service.RegisterOnPlayerEnd(OnEnded);
        _service.RegisterOnUpdateNotice(UpdateNoti);
        _service.RegisterOnUpdateTime(OnCountdown);
        _service.RegisterOnUpdateServerData(OnUpdateServerData);
        // Draws the present state without waiting for a first callback.
        ActiveButton();
    }

    protected override void OnDestroyed()
    {
        // The service is null if the button goes before Init. Each registration in OnStart needs
        // its counterpart here, with the same method, or the service would keep calling a
        // destroyed button.
        _service?.UnregisterOnStart(ActiveButton);
        _service?.UnregisterOnEnd(OnUpdateServerData);
        _service?.UnregisterOnPlayerEnd(OnEnded);
        _service?.UnregisterOnUpdateNotice(UpdateNoti);
        _service?.UnregisterOnUpdateTime(OnCountdown);
        _service?.UnregisterOnUpdateServerData(OnUpdateServerData);
    }

    protected override void OnClick() => Open().Forget(Name);

    /// <summary>A locked button keeps the level on its label.</summary>
    private void OnCountdown(int secondsLeft)
    {
        if (!_service.IsNotUnlockEvent) UpdateTime(secondsLeft);
    }

    private async Task Open()
    {
        // Tested first, so a locked player gets the message even while the event runs.
        if (_service.IsNotUnlockEvent)
        {
            IRequiredService<INotificationService>.Service.ShowNotification($"Unlock at level {_service.LevelUnlockEvent}");
            _service.TrackLockedView();
        }
        else if (_service.IsEventStarted || _service.IsWaitingConfirmFinish)
        {
            // The view is tracked only after this task completes, so a popup that throws is not
            // counted.
            await _service.ShowPopupMagicCauldron(queue: false);
            _service.TrackView(EventLiveOps.VIEW_FROM._home);
        }
        else if (_service.IsActive)
        {
            await _service.ShowPopupMagicCauldronStart(queue: false);
        }
        else
        {
            _service.CheckPlayerEndEvent();
        }
    }
}
