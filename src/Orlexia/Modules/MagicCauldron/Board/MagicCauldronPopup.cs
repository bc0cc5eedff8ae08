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
    private const float BackgroundGrowth = 13800;

    private MagicCauldronService _Service = null!;
    private IToolTipService _Tooltip = null!;
    private int _runningSequences;
    private int maxColor;
    private float _laidOutHeight;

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
        CloseWithRun().Forget(Name);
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

    /// <summary>
    /// A clock that is set can begin another run. That one knows nothing of the bottles on the tray and would never judge them, and during
    /// the lesson the player cannot close the board.
    /// </summary>
    private async Task CloseWithRun()
    {
        var run = _Service.NumJoinEvent;
        await Frames.Until(() => _Service.NumJoinEvent != run, ShowingToken);
        ClosePopup();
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

    private void ShowTooltipElixir() => _Tooltip.ShowTextBelow(elixirBtn.Rect, LocalizationConstants.BEAT_LEVELS_TO_COLLECT_JAM);
    private void ShowTooltipLastChange() => _Tooltip.ShowTextBelow(timeRect, LocalizationConstants.THIS_IS_YOUR_LAST_CHANCE_TO_USE_JAM);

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

    // Builds the board from the saved state.

    private float TraySize => sizeConfigs[maxColor - 1];
    private IEnumerable<UIMagicCauldronElixir> Bottles => elixirList.Take(maxColor);
    /// <summary>The content's position at which the current shelf is in view.</summary>
    private float ScrollEnd => contentBot.Height - scrollRect.Viewport.Height;

    /// <summary>Shows the current stage. One that was solved but never paid is paid now.</summary>
    public async Task InitPopup()
    {
        var token = ShowingToken;
        using (BlockInput())
        {
            hearth.ShowStage();
            endObject.SetActive(_Service.IsRunComplete);
            RefreshUI();
            InitBottles();
            InitSelectingTray(selectingTray);
            await Frames.Next(token); // until the rows are laid out
            LayOutBoard();
            RefreshPopup();
            await PlayAnimScroll();
            scrollRect.Enabled = true;
        }
        if (_Service.IsSuccessFound && !_Service.IsRunComplete) GetReward().Forget(Name);
    }

    /// <summary>Rebuilds the stage's earlier guesses, the newest lowest. A winning guess stays in the current shelf.</summary>
    public void InitNonInteractableTrays()
    {
        nonInteractableTrayList.Free();
        foreach (var guess in _Service.GetAllPlayerTried().SkipLast(_Service.IsSuccessFound ? 1 : 0))
        {
            var tray = nonInteractableTrayList.ShowNext();
            tray.SetData(guess, _Service.GetCurrentResult(), _Service, _Tooltip);
            tray.SetLook(TraySize, isCurrent: false);
            tray.Owner.SiblingIndex = selectingTray.Owner.SiblingIndex + 1;
        }
    }

    /// <summary>Puts every bottle where the saved selection says; those that are free pop in on their coasters.</summary>
    public void RefreshPopup()
    {
        elixirDefaultTray.Free();
        foreach (var coaster in elixirDefaultTray) coaster.RemoveElixir();
        foreach (var bottle in Bottles) bottle.LinkTray(null);
        selectingTray.RemoveAllElixir();
        foreach (var (slot, color) in _Service.SelectingElixirs.Index().Where(static entry => entry.Item >= 0))
        {
            selectingTray.SetElixirToTray(slot, elixirList[color]);
            selectingTray.GetTray(slot).Refresh();
        }
        foreach (var bottle in Bottles.Where(static bottle => bottle.Tray == null))
        {
            var coaster = elixirDefaultTray[bottle.ID];
            coaster.SetElixir(bottle);
            coaster.Refresh();
            coaster.HideElixirImage();
            coaster.SetActive(true);
            bottle.StartAnim();
        }
        RefreshUI();
    }

    public void RefreshUI() => txtPlayerElixir.Text = $"{_Service.ElixirCount}";

    // The window's height decides how much of the board is seen.
    protected override void OnFrame()
    {
        if (!scrollRect.Enabled || maxColor == 0 || _laidOutHeight == scrollRect.Viewport.Height) return;
        LayOutBoard();
        contentBot.AnchoredPosition = new(0, ScrollEnd);
    }

    private void ReadColorCount()
    {
        var count = _Service.SelectingElixirs.Count;
        maxColor = count >= 1 && count <= sizeConfigs.Length ? count : 1;
    }

    private void InitBottles()
    {
        elixirList.Free();
        elixirDefaultTray.Free();
        for (var id = 0; id < maxColor; id++)
        {
            elixirList.ShowNext().Init(id);
            var coaster = elixirDefaultTray.ShowNext();
            coaster.Init(id, -1, false, OnClickElixirDefault, _Service, _Tooltip, isFirstTile: id == 0, isLastTile: id == maxColor - 1);
            coaster.IsDefaultTray = true;
        }
        elixirList.Free();
        UpdateDefaultTrayScale();
    }

    private void InitSelectingTray(UIMagicCauldronInteractableTray tray)
    {
        tray.Init(_Service, maxColor, OnClickElixirSelecting, _Tooltip);
        tray.SetLook(TraySize, isCurrent: true);
    }

    private void UpdateDefaultTrayScale()
    {
        var crowding = Math.Clamp((maxColor - MIN_ELIXIR_COUNT) / (float)(MAX_ELIXIR_COUNT - MIN_ELIXIR_COUNT), 0, 1);
        var scale = float.Lerp(1, MIN_DEFAULT_TRAY_SCALE, crowding);
        var step = MathF.Min(CoasterStep, CounterWidth / scale / maxColor);
        elixirDefaultTraysRect.LocalScale = new(scale, scale, 1);
        elixirDefaultTraysRect.Owner.Get<RowLayout>()!.Spacing = step - elixirDefaultTray[0].Rect.Width;
    }

    /// <summary>Stacks the shelves from the bottom. The content is never shorter than the view, so that they stay down there.</summary>
    private void LayOutBoard()
    {
        var shelves = contentBot.Owner.Children.Where(child => child != background.Owner);
        var height = CauldronUi.StackUpward(shelves, from: 2 * UIMagicCauldronInteractableTray.Gap * TraySize);
        _laidOutHeight = scrollRect.Viewport.Height;
        contentBot.Height = MathF.Max(height, _laidOutHeight);
        UpdateMaxBackground();
    }

    private void UpdateMaxBackground()
    {
        if (contentBot.Height >= background.Height) background.Height += BackgroundGrowth;
    }

    private readonly struct InputBlock(MagicCauldronPopup popup) : IDisposable
    {
        public void Dispose() => popup.CountSequences(-1);
    }
}

/// <summary>Hands the board its services and the view of the stage's reward.</summary>
public sealed class MagicCauldronPopupInitializer : Initializer<MagicCauldronPopup>
{
    public InterfaceReference<IGameRewardDisplay> rewardDisplay = new();

    protected override void Inject(MagicCauldronPopup client) =>
        client.Init(IRequiredService<MagicCauldronService>.Service, IRequiredService<IToolTipService>.Service, rewardDisplay.Value!);
}
