using Analytics;
using LiveOps.Data;
using Runtime;
using Runtime.Manager;

namespace LiveOps;

/// <summary>Brings up what the whole game leans on, one thing a frame, while the splash screen shows.</summary>
public sealed class GameBoostrap : Component
{
    public enum InitState { WaitForOnline, InitServices, InitPlayerData, CheckNewVersion, Finished }

    public InitState CurInitState { get; private set; }
    public bool Initialized => CurInitState == InitState.Finished;

    protected override void OnStart() => InitializeAsync().Forget();

    /// <summary>Always ends, and quickly: nothing here needs a network.</summary>
    private async Task InitializeAsync()
    {
        await Do(InitState.WaitForOnline, static () => LocalizationsManager.Init(LocalizationsManager.GetSystemLanguage()));
        await Do(InitState.InitServices, static () => FirebaseManager.Instance.Init());
        await Do(InitState.InitPlayerData, static () => _ = DataManager.Instance);
        await Do(InitState.InitPlayerData, static () => _ = AudioPlayer.Instance);
        await Do(InitState.InitPlayerData, static () => LevelManager.Instance.InitializeAsync());
        await Do(InitState.CheckNewVersion, static () => DataManager.Instance.SendCrashlyticsLog());
        if (Vantle.Debug.Enabled) DeveloperTools.Open();
        CurInitState = InitState.Finished;
    }

    private Task Do(InitState state, Action step) => Do(state, () =>
    {
        step();
        return Task.CompletedTask;
    });

    /// <summary>What fails is told and left behind: the steps after it matter as much.</summary>
    private async Task Do(InitState state, Func<Task> step)
    {
        await Frames.Next();
        CurInitState = state;
        try { await step(); }
        catch (Exception error)
        {
            Log.Exception(error, nameof(GameBoostrap));
            Vantle.Service.RFirebaseCrashlytics.Log($"GameBoostrap.InitializeAsync failed at state {state}: {error}");
        }
    }
}
