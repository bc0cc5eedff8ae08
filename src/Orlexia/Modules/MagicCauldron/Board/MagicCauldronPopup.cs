namespace Orlexia.MagicCauldron;

/// <summary>
/// The Magic Cauldron's board. It holds no rules: it calls the service, which saves at once, and then animates the outcome.
/// Every opening rebuilds it from the saved state, so a closed popup loses nothing but the animation.
/// </summary>
public sealed partial class MagicCauldronPopup : Popup, IPopup
{
    public const int MIN_ELIXIR_COUNT = 3;
    public const int MAX_ELIXIR_COUNT = 7;
    private const float MIN_DEFAULT_TRAY_SCALE = .9f;

    private MagicCauldronService _Service = null!;
    private IToolTipService _Tooltip = null!;
    private int _runningSequences;

    /// <summary>True while a sequence plays that takes no input.</summary>
    public bool IsBlocked => nonClickObj.ActiveSelf;

    public void Init(MagicCauldronService magicCauldronService, IToolTipService toolTip, IGameRewardDisplay rewardDisplay)
    {
        _Service = magicCauldronService;
        _Tooltip = toolTip;
        hearth.Init(magicCauldronService, toolTip, rewardDisplay);
    }

    /// <summary>The back key waits for sequences, as the close button does.</summary>
    public void ButtonCloseClicked()
    {
        if (!IsBlocked) OnClickClose();
    }

    public void OnClickClose()
    {
        var losesElixir = !_Service.IsActive && _Service.IsCanPlayAtleastOneTime() && !_Service.IsRunComplete;
        if (losesElixir) AskBeforeClosing().Forget(Name);
        else ClosePopup();
    }

    public void OnClickInfo() => _Service.ShowPopupMagicCauldronInfo().Forget(Name);
    public void OnClickButonStage() => ShowPopupMagicCauldronStage().Forget(Name);
    public Task ShowPopupMagicCauldronStage() => _Service.ShowPopupMagicCauldronStage();

    protected override void OnCreated()
    {
        InitTooltip();
        btnClose.RegisterOnClick(OnClickClose);
        btnInfo.RegisterOnClick(OnClickInfo);
        btnPage.RegisterOnClick(OnClickButonStage);
    }

    protected override async Task StartEnter()
    {
        await base.StartEnter();
        IsAnimation = false;
        m_jumpingCount = 0;
        m_elixirSpentThisAttempt = -1;
        hearth.Rest();
        ReadColorCount();
        InitNonInteractableTrays();
        await InitPopup();
    }

    protected override async Task EndEnterAsync()
    {
        var token = ShowingToken;
        if (!_Service.IsPlayTutorial && _Service.CheckCanShowTutorial()) await PlayTutorial(token);
        if (_Service.IsActive && _Service.IsShowTooltipRw)
        {
            _Service.OnConfirmShowTooltipRw();
            await Frames.Milliseconds(200, token);
            hearth.ShowChestRewards();
        }
        if (!_Service.IsActive) ShowTooltipLastChange();
    }

    protected override void EndExit()
    {
        base.EndExit();
        _Service.IsShowedPopupWithoutPlayInSession = _Service.IsCanPlayAtleastOneTime();
        _Service.OnUpdateNotice();
        _Service.CheckPlayerEndEvent();
    }

    private async Task AskBeforeClosing()
    {
        if (await _Service.ShowPopupMagicCauldronLastChance() is { } question) question.OnQuit += ClosePopup;
        else ClosePopup();
    }

    private void InitTooltip()
    {
        _Tooltip.SetSpriteOverrideConfig(_tooltipSpriteOverrideConfig);
        elixirBtn.RegisterOnClick(ShowTooltipElixir);
    }

    private void ShowTooltipElixir() => _Tooltip.ShowTextAt(elixirBtn.Rect, LocalizationConstants.BEAT_LEVELS_TO_COLLECT_JAM);
    private void ShowTooltipLastChange() => _Tooltip.ShowTextAt(timeRect, LocalizationConstants.THIS_IS_YOUR_LAST_CHANCE_TO_USE_JAM);

    /// <summary>Keeps taps from the board until the result is disposed, however the sequence ends. Sequences may nest.</summary>
    private InputBlock BlockInput()
    {
        CountSequences(1);
        return new(this);
    }

    private void CountSequences(int change)
    {
        _runningSequences += change;
        if (this.IsAlive()) nonClickObj.SetActive(_runningSequences > 0);
    }

    private readonly struct InputBlock(MagicCauldronPopup popup) : IDisposable
    {
        public void Dispose() => popup.CountSequences(-1);
    }
}
