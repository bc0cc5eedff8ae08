/*
 * Separates the choice to play from its effect: ClickPlay only sets a flag and closes, and EndExit
 * starts the run. StartEnter clears the flag, so a showing that is closed otherwise starts
 * nothing. It also launches CloseWithRun, which closes the popup by itself if the event stops
 * being active meanwhile.
 */
namespace Orlexia.MagicCauldron;

/// <summary>Invites the player to a run. Play takes effect once the popup has gone, so that the board follows it.</summary>
public sealed partial class MagicCauldronPopupStart : Popup
{
    private MagicCauldronService _Service = null!;
    private bool _isPlay;

    public void Init(MagicCauldronService service) => _Service = service;

    public void ClickPlay()
    {
        _isPlay = true;
        ClosePopup();
    }

    public void OnClickClose() => ClosePopup();
    public void OnClickInfo() => _Service.ShowPopupMagicCauldronInfo().Forget(Name);

    protected override void OnCreated()
    {
        btnPlay.RegisterOnClick(ClickPlay);
        btnClose.RegisterOnClick(OnClickClose);
        btnInfo.RegisterOnClick(OnClickInfo);
    }

    protected override async Task StartEnter()
    {
        _isPlay = false;
        CauldronSounds.Host?.PlaySoundRewardAppear();
        await base.StartEnter();
        CloseWithRun().Forget(Name);
    }

    protected override void EndExit()
    {
        base.EndExit();
        // Asks the service again, as the event can end between the tap and the end of the exit.
        if (!_isPlay || !_Service.IsActive) return;
        _Service.StartEvent();
        if (_Service.IsNeedConfirmNewEvent) _Service.OnConfirmNewEvent();
    }

    private async Task CloseWithRun()
    {
        // Bound to this showing by its token, so that the wait need not outlast it and close a
        // later one.
        await Frames.Until(() => !_Service.IsActive, ShowingToken);
        ClosePopup();
    }
}

/// <summary>Hands the start popup its service.</summary>
public sealed class MagicCauldronPopupStartInitializer : Initializer<MagicCauldronPopupStart>
{
    protected override void Inject(MagicCauldronPopupStart client) => client.Init(IRequiredService<MagicCauldronService>.Service);
}
