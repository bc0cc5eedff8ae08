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

    /// <summary>
    /// The end popup comes once to whoever took part. Levels won after it may still reach rungs; what those hold is paid when the next
    /// season has begun.
    /// </summary>
    private static bool IsBattlePassEndDue =>
        BattlePassModel is { OwesRewards: true } or { IsEventEnded: true, data: { totalXP: >= 1, showEndPopup: false } };

    public Task<BattlePassAssets?> LoadBattlePassAssets() => BattlePassAssets.Load(m_battlePassAssetsAB, m_battlePassCancellationToken);

    public async Task<PanelBattlePass?> ShowPanelBattlePass() =>
        await LoadBattlePassAssets() is { } assets ? PanelBattlePass = Enqueue(assets.panelBattlePass) : null;

    public async Task<PopupBattlePassStart?> ShowPopupBattlePassStart() =>
        await LoadBattlePassAssets() is { } assets ? Enqueue(assets.popupBattlePassStart) : null;

    public async Task<PopupBattlePassEnd?> ShowPopupBattlePassEnd() =>
        await LoadBattlePassAssets() is { } assets ? Enqueue(assets.popupBattlePassEnd) : null;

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
        if (IsBattlePassEndDue) m_popupsOpenedUnasked++; // it comes last, and the others make room for it
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.AddListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
    }

    public void LeaveBattlePass()
    {
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.RemoveListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        m_battlePassAssetsAB.Unload();
    }

    /// <summary>Opens what is due unasked: the end popup, or once a day the tutorial or the panel.</summary>
    public async Task CheckBattlePass()
    {
        var pass = BattlePassModel;
        if (!(pass.IsUnlocked || pass.OwesRewards) || DataManager.Transitioned.IsAutoPlayActive) return;
        // A running tutorial shuts other popups out, so it must not begin before it can show its own.
        await Frames.Until(() => pass.data.HasClaims ? !IsBusy() : HomeUIRoot.Instance is { IsIdle: true }, m_battlePassCancellationToken);
        if (pass.OwesRewards || !pass.IsEventActivated) ShowBattlePassEndIfDue();
        else if (HasRoomForPopup) await RemindOfBattlePass();
    }

    /// <summary>The tutorial comes until something has been claimed, then the panel for as long as rewards wait.</summary>
    private async Task RemindOfBattlePass()
    {
        var pass = BattlePassModel;
        var today = TimeHelper.GetNow(utcTime: false).Date.ToUnixTimestampInt();
        if (pass.data.lastTimeAutoShowed == today || (pass.data.HasClaims && pass.GetClaimableRewardCount() < 1)) return;
        pass.data.lastTimeAutoShowed = today;
        m_popupsOpenedUnasked++;
        DataManager.Instance.Save(now: false);
        if (pass.data.HasClaims) await ShowPanelBattlePass();
        else TutorialsManager.Instance?.TriggerTutorial(TutorialId.TutBattlePass, 0);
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
