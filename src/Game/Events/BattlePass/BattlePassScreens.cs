namespace LiveOps.UI;

/// <summary>
/// Shows the battle pass's screens on the panel root that it is given: home's or a level's. Each show operation gives null when the
/// screens cannot be loaded or the scene ends meanwhile.
/// </summary>
public static class BattlePassScreens
{
    private static readonly PerRun<AssetBundleRef<BattlePassAssets>> s_assets = new(static () => new(nameof(BattlePassAssets)));

    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    /// <summary>
    /// The end popup comes once to whoever took part, and again for as long as rewards wait. Whoever has claimed nothing may not know the
    /// pass yet, and is paid with the next season.
    /// </summary>
    private static bool IsEndDue => Model is { OwesRewards: true, IsKnown: true }
        || (Model is { IsEventEnded: true, IsKnown: true, data.totalXP: >= 1 } pass
            && !(pass.data.showEndPopup && pass.GetClaimableRewardCount() < 1));

    public static Task<BattlePassAssets?> LoadBattlePassAssets(this PanelRoot root) =>
        BattlePassAssets.Load(s_assets.Value, root.Owner.DestroyToken);

    public static async Task<PopupBattlePassSale?> ShowPopupBattlePassSale(this PanelRoot root, bool addToQueue, Action? pOnPurchased)
    {
        if (await root.LoadBattlePassAssets() is not { } assets) return null;
        var popup = root.CreatePanel(assets.popupBattlePassSale);
        if (addToQueue) root.AddPanelToQueue(popup);
        else root.PushPanelToTop(popup);
        popup.onPurchased = rewards =>
        {
            var isInLevel = root is not PanelHome;
            if (isInLevel) pOnPurchased?.Invoke(); // it may close what lies below
            root.ShowPopupBattlePassActive(rewards).Forget(root.ToString());
            if (!isInLevel) pOnPurchased?.Invoke();
        };
        return popup;
    }

    /// <summary>
    /// Presents what came with the purchase. Of the panels below only locked ones stay: they are the only way on. At home the pass's
    /// panel follows.
    /// </summary>
    public static async Task ShowPopupBattlePassActive(this PanelRoot root, RewardConfig[] rewards)
    {
        if (await root.LoadBattlePassAssets() is not { } assets) return;
        root.PopAllPanels();
        var popup = root.CreatePanel(assets.popupBattlePassActivate);
        root.PushPanelToTop(popup);
        popup.Init(rewards);
        if (root is PanelHome home) popup.onDidHide = () => home.ShowBoughtBattlePass().Forget(home.ToString());
    }

    public static async Task<PanelBattlePass?> ShowPanelBattlePass(this PanelHome home) =>
        await home.LoadBattlePassAssets() is { } assets ? home.AddPanelToQueue(assets.panelBattlePass) : null;

    public static async Task<PopupBattlePassStart?> ShowPopupBattlePassStart(this PanelHome home) =>
        await home.LoadBattlePassAssets() is { } assets ? home.AddPanelToQueue(assets.popupBattlePassStart) : null;

    public static async Task<PopupBattlePassEnd?> ShowPopupBattlePassEnd(this PanelHome home)
    {
        if (await home.LoadBattlePassAssets() is not { } assets) return null;
        Model.NoteEndPopup();
        return home.Turns.Show(assets.popupBattlePassEnd);
    }

    /// <summary>Begins a new month's season. The end popup then pays what was reached in the old one.</summary>
    public static void EnterBattlePass(this PanelHome home)
    {
        Model.CatchUpWithCalendar();
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(home.OnBattlePassUpdated);
        EventDispatcher.AddListener<BattlePassInitializedEvent>(home.OnBattlePassInitialized);
    }

    public static void LeaveBattlePass(this PanelHome home)
    {
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(home.OnBattlePassUpdated);
        EventDispatcher.RemoveListener<BattlePassInitializedEvent>(home.OnBattlePassInitialized);
        Unload();
    }

    /// <summary>The next showing loads the screens anew.</summary>
    public static void Unload() => s_assets.Value.Unload();

    /// <summary>Opens what is due unasked: the end popup, then the tutorial until something has been claimed, or the panel.</summary>
    public static async Task CheckBattlePass(this PanelHome home)
    {
        if (!(Model.IsUnlocked || Model.OwesRewards) || DataManager.Transitioned.IsAutoPlayActive) return;
        await Frames.Until(() => !home.IsBusy(), home.Owner.DestroyToken);
        if (IsEndDue) await home.ShowPopupBattlePassEnd();
        if (!Model.IsEventActivated) return;
        // A running tutorial shuts other popups out, so it must not begin before it can show its own.
        await Frames.Until(() => home.Turns.IsIdle, home.Owner.DestroyToken);
        if (Model.data.HasClaims) await home.RemindOfBattlePassRewards();
        else if (!Model.IsLastDay) TutorialsManager.Instance?.TriggerTutorial(TutorialId.TutBattlePass, 0); // it leads to the sale
    }

    /// <summary>Opens the panel once a day while rewards wait.</summary>
    private static async Task RemindOfBattlePassRewards(this PanelHome home)
    {
        var today = TimeHelper.GetNow(utcTime: false).Date.ToUnixTimestampInt();
        if (Model.data.lastTimeAutoShowed == today || Model.GetClaimableRewardCount() < 1) return;
        Model.data.lastTimeAutoShowed = today;
        DataManager.Instance.Save(now: false);
        if (await home.LoadBattlePassAssets() is { } assets) home.Turns.Show(assets.panelBattlePass);
    }

    private static async Task ShowBoughtBattlePass(this PanelHome home)
    {
        if (Model.IsEventActivated) (await home.ShowPanelBattlePass())?.BurstLocksWhenShown();
    }

    private static void OnBattlePassUpdated(this PanelHome home, BattlePassUpdatedEvent e)
    {
        if (IsEndDue) home.ShowPopupBattlePassEnd().Forget(home.ToString());
    }

    /// <summary>During the arrival the check is left to its end, so that the tutorial does not shut the start popups out.</summary>
    private static void OnBattlePassInitialized(this PanelHome home, BattlePassInitializedEvent e)
    {
        if (HomeUIRoot.Instance is { IsReady: true }) home.CheckBattlePass().Forget(home.ToString());
    }
}
