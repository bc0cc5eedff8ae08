namespace LiveOps.UI;

// The battle pass's screens. Each show operation gives null when the screens cannot be loaded or the scene ends meanwhile.
public sealed partial class PanelHome
{
    private readonly AssetBundleRef<BattlePassAssets> m_battlePassAssetsAB = new(nameof(BattlePassAssets));

    public static BattlePassModel BattlePassModel => SaveDataCollection.battlePass;

    /// <summary>Null before its first showing.</summary>
    public PanelBattlePass? PanelBattlePass { get; private set; }
    /// <inheritdoc cref="PanelBattlePass"/>
    public PopupBattlePassSale? PopupBattlePassSale { get; private set; }
    /// <inheritdoc cref="PanelBattlePass"/>
    public PopupBattlePassActivate? PopupBattlePassActivate { get; private set; }

    private CancellationToken m_battlePassCancellationToken => Owner.DestroyToken;

    /// <summary>The end popup comes once to whoever took part, and again for as long as rewards wait.</summary>
    private static bool IsBattlePassEndDue => BattlePassModel.OwesRewards
        || (BattlePassModel is { IsEventEnded: true, data.totalXP: >= 1 } pass
            && !(pass.data.showEndPopup && pass.GetClaimableRewardCount() < 1));

    public Task<BattlePassAssets?> LoadBattlePassAssets() => BattlePassAssets.Load(m_battlePassAssetsAB, m_battlePassCancellationToken);

    public async Task<PanelBattlePass?> ShowPanelBattlePass() =>
        await LoadBattlePassAssets() is { } assets ? PanelBattlePass = Enqueue(assets.panelBattlePass) : null;

    public async Task<PopupBattlePassStart?> ShowPopupBattlePassStart() =>
        await LoadBattlePassAssets() is { } assets ? Enqueue(assets.popupBattlePassStart) : null;

    public async Task<PopupBattlePassEnd?> ShowPopupBattlePassEnd()
    {
        if (await LoadBattlePassAssets() is not { } assets) return null;
        BattlePassModel.NoteEndPopup();
        return Queue(assets.popupBattlePassEnd);
    }

    public async Task<PopupBattlePassSale?> ShowPopupBattlePassSale(bool addToQueue, Action? pOnPurchased)
    {
        if (await LoadBattlePassAssets() is not { } assets) return null;
        var popup = PopupBattlePassSale ??= CreatePanel(assets.popupBattlePassSale);
        QueueOrPushToTop(popup, addToQueue);
        popup.onPurchased = rewards =>
        {
            ShowPopupBattlePassActive(rewards).Forget(ToString());
            pOnPurchased?.Invoke();
        };
        return popup;
    }

    /// <summary>Closes all panels and presents what came with the purchase. The pass's panel follows.</summary>
    public async Task ShowPopupBattlePassActive(RewardConfig[] rewards)
    {
        if (await LoadBattlePassAssets() is not { } assets) return;
        PopAllPanels();
        var popup = PopupBattlePassActivate ??= CreatePanel(assets.popupBattlePassActivate);
        PushPanelToTop(popup);
        popup.Init(rewards);
        popup.onDidHide = () => ShowBoughtBattlePass().Forget(ToString());
    }

    /// <summary>Begins a new month's season. The end popup then pays what was reached in the old one.</summary>
    public void EnterBattlePass()
    {
        BattlePassModel.CatchUpWithCalendar();
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.AddListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
    }

    public void LeaveBattlePass()
    {
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.RemoveListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        m_battlePassAssetsAB.Unload();
    }

    /// <summary>Opens what is due unasked: the end popup, then the tutorial until something has been claimed, or the panel.</summary>
    public async Task CheckBattlePass()
    {
        var pass = BattlePassModel;
        if (!(pass.IsUnlocked || pass.OwesRewards) || DataManager.Transitioned.IsAutoPlayActive) return;
        await Frames.Until(() => !IsBusy(), m_battlePassCancellationToken);
        if (IsBattlePassEndDue) await ShowPopupBattlePassEnd();
        if (!pass.IsEventActivated) return;
        // A running tutorial shuts other popups out, so it must not begin before it can show its own.
        await Frames.Until(() => Turns.IsIdle, m_battlePassCancellationToken);
        if (pass.data.HasClaims) await RemindOfBattlePassRewards();
        else TutorialsManager.Instance?.TriggerTutorial(TutorialId.TutBattlePass, 0);
    }

    /// <summary>Opens the panel once a day while rewards wait.</summary>
    private async Task RemindOfBattlePassRewards()
    {
        var pass = BattlePassModel;
        var today = TimeHelper.GetNow(utcTime: false).Date.ToUnixTimestampInt();
        if (pass.data.lastTimeAutoShowed == today || pass.GetClaimableRewardCount() < 1) return;
        pass.data.lastTimeAutoShowed = today;
        DataManager.Instance.Save(now: false);
        await ShowPanelBattlePass();
    }

    private void ShowBattlePassEndIfDue()
    {
        if (IsBattlePassEndDue) ShowPopupBattlePassEnd().Forget(ToString());
    }

    private async Task ShowBoughtBattlePass()
    {
        if (BattlePassModel.IsEventActivated) (await ShowPanelBattlePass())?.BurstLocksWhenShown();
    }

    /// <summary>Queues the scene's one instance of a template, and returns it.</summary>
    private T Enqueue<T>(T template) where T : PanelController
    {
        var panel = CreatePanel(template);
        AddPanelToQueue(panel);
        return panel;
    }

    private void OnBattlePassUpdated(BattlePassUpdatedEvent e) => ShowBattlePassEndIfDue();

    /// <summary>During the arrival the check is left to its end, so that the tutorial does not shut the start popups out.</summary>
    private void OnBattlePassInitialized(BattlePassInitializedEvent e)
    {
        if (HomeUIRoot.Instance is { IsReady: true }) CheckBattlePass().Forget(ToString());
    }
}
