using Analytics;
using Orlexia.Shared;
using Pexa;
using Pexa.Adjust;
using Runtime.Manager;
using Vantle.Service;

namespace LiveOps;

/// <summary>Starts the game's services, one step a frame, while the splash screen shows.</summary>
public sealed class GameBoostrap : OnlyOne<GameBoostrap>, IInitializationService
{
    public enum InitState { WaitForOnline, InitServices, InitPlayerData, CheckNewVersion, Finished }

    /// <summary>Called with every new state, after <see cref="CurInitState"/> was set.</summary>
    public Action<InitState>? onInitStateChanged;

    /// <summary>The first of this launch; null where the game was not entered through its splash screen.</summary>
    public static GameBoostrap? Instance => Latest;

    public InitState CurInitState { get; private set; }
    public bool Initialized => CurInitState == InitState.Finished;

    protected override void OnStart()
    {
        if (!IsAccepted) return;
        Guard.Run(InitIAP, nameof(InitIAP));
        Guard.Run(InitAttribution, nameof(InitAttribution));
        if (Debug.Enabled) DeveloperTools.Open();
        InitializeAsync().Forget(nameof(GameBoostrap));
    }

    /// <summary>Registers every product of the shop's sheet with the store. Purchases wait until the ledger has started.</summary>
    public static void InitIAP()
    {
        var packIds = DataConfigCollection.Instance.shopItems.Select(static item => item.PackId).Where(static id => id.Length > 0);
        IAPManager.Instance.Init(packIds.Distinct().ToDictionary(static id => id, static _ => ProductType.Consumable), callback: null);
    }

    /// <summary>Follows <see cref="InitIAP"/>, because the wrapper subscribes to purchases when it starts.</summary>
    public static void InitAttribution()
    {
        if (IGlobalService<IAttributionClient>.Exist && !IGlobalService<IAdjustService>.Exist)
            Scenes.Active.Add(new SceneObject("Attribution") { new PexaAdjust(), new KeepAcrossScenes() });
    }

    /// <summary>Grants what was paid earlier. It must follow the import of a cloud profile, which would replace the goods.</summary>
    public static void StartLedger()
    {
        IapDeliveryService.Instance.MarkDataReady();
        IAPManager.Instance.SetPurchaseHandler(IapDeliveryService.Instance);
        IapDeliveryService.Instance.RetryPendingOrders();
    }

    /// <summary>Always ends. Only the cloud profile needs a network, and the wait for it is limited.</summary>
    private async Task InitializeAsync()
    {
        await Do(InitState.WaitForOnline, static () => LocalizationsManager.InitAsync(LocalizationsManager.GetSystemLanguage()));
        await Do(InitState.InitServices, static () => FirebaseManager.Instance.Init());
        await Do(InitState.InitPlayerData, static () => DataManager.Instance.DownloadThenImportProfile());
        await Do(InitState.InitPlayerData, static () => _ = AudioPlayer.Instance);
        // The remote values may have come before the saved game was read, or may never come: the pass starts with those in force.
        await Do(InitState.InitPlayerData, static () => DataManager.Instance.DataCollection.battlePass.OnRemoteConfigFetched());
        await Do(InitState.InitPlayerData, StartLedger);
        await Do(InitState.InitPlayerData, static () => LevelManager.Instance.InitializeAsync());
        await Do(InitState.InitPlayerData, StartModules);
        SetInitState(InitState.CheckNewVersion);
        _ = GameServices.ShowInAppUpdate(false); // nobody waits for the store, and a desktop has none
        await Do(InitState.Finished, static () => DataManager.Instance.SendCrashlyticsLog());
    }

    private Task Do(InitState state, Action step) => Do(state, () =>
    {
        step();
        return Task.CompletedTask;
    });

    /// <summary>Runs one step. If it throws, that is logged and the later steps still run.</summary>
    private async Task Do(InitState state, Func<Task> step)
    {
        await Frames.Next();
        SetInitState(state);
        try { await step(); }
        catch (Exception error) { Report(error); }
    }

    private void SetInitState(InitState state)
    {
        if (state == CurInitState) return;
        CurInitState = state;
        try { onInitStateChanged?.Invoke(state); }
        catch (Exception error) { Report(error); }
    }

    private void Report(Exception error)
    {
        Log.Exception(error, nameof(GameBoostrap));
        try { RFirebaseCrashlytics.Log($"GameBoostrap.InitializeAsync failed at state {CurInitState}: {error}"); }
        catch (Exception second) { Debug.LogException(second); }
    }

    // The modules start after the player's data is loaded, so there is no later moment to tell them of.

    public void RegisterDataPostInitialization(Action callback) { }
    public void UnregisterDataPostInitialization(Action callback) { }

    private void StartModules()
    {
        ServiceRegistry.Register<IInitializationService>(this);
        GameModules.Start();
    }
}
