using Analytics;

namespace Runtime.UI;

/// <summary>
/// The cover between scenes and levels. It closes as a circle, and opens again when there is something to see. A change that
/// is asked for during another one follows it behind the closed cover. Time scale 0 does not stop it.
/// </summary>
public sealed partial class InitializerLoadingPanel : Component
{
    /// <summary>One change behind the cover: into another scene, or within the present one.</summary>
    private sealed record Journey(string? Scene, Action? Middle, string Placement, int Level, bool HasIntro = true);

    /// <summary>The closed cover stays just long enough not to flicker.</summary>
    private const float FakeProgressDuration = .3f;
    private const float LongestWait = 10;

    private readonly Queue<Journey> _journeys = new();

    /// <summary>The cover is closing, closed or opening.</summary>
    public bool IsRunning { get; private set; }
    private Action? DisappearActionCallback { get; set; }

    /// <summary>Covers a change inside the present scene, which the callback begins, until the scene says that it is ready.</summary>
    public void MiddleLoading(Action? MiddleActionCallback, string placement, int pBackgroundLevel) =>
        Go(new(null, MiddleActionCallback, placement, pBackgroundLevel));

    /// <summary>Covers the way into another scene, until that says that it is ready.</summary>
    public void LoadIntoNewScene(string sceneName, Action? MiddleActionCallback, string placement, int pBackgroundLevel)
    {
        if (Scenes.IsDefined(sceneName)) Go(new(sceneName, MiddleActionCallback, placement, pBackgroundLevel));
        else Log.Error("There is no scene called " + sceneName);
    }

    /// <summary>Begins closed, and opens on what is there.</summary>
    public void InitLoading(Action? disappearActionCallback)
    {
        DisappearActionCallback += disappearActionCallback;
        Go(new(null, null, "", -1, HasIntro: false));
    }

    private void Go(Journey journey)
    {
        _journeys.Enqueue(journey);
        if (!IsRunning) Run().Forget(ToString());
    }

    private async Task Run()
    {
        IsRunning = true;
        while (_journeys.Count > 0)
        {
            for (var isOpen = true; _journeys.TryDequeue(out var journey); isOpen = false)
            {
                UpdateBackGround(journey.Level);
                Tracker.LogEvent(new Feature_LOADING_SCREEN { action_name = Feature_LOADING_SCREEN.ACTION_NAME._start });
                Tracker.LogScreen(journey.Placement);
                if (isOpen) await Close(journey.HasIntro);
                await RunFakeProgressAsync(journey);
                if (journey.Scene != null) await RunLoadIntoNewSceneAsync(journey.Scene, journey);
                else if (journey.Middle != null) await Arrive(journey);
            }
            await PlayDisappearAsync();
            var disappeared = DisappearActionCallback;
            DisappearActionCallback = null;
            Try(disappeared);
            Tracker.LogEvent(new Feature_LOADING_SCREEN { action_name = Feature_LOADING_SCREEN.ACTION_NAME._end });
        }
        IsRunning = false;
    }

    private async Task RunFakeProgressAsync(Journey journey)
    {
        await Frames.UnscaledSeconds(FakeProgressDuration / 2);
        if (journey.Middle != null) DataManager.Transitioned.IsSceneReady = false;
        Try(journey.Middle);
        await Frames.UnscaledSeconds(FakeProgressDuration / 2);
    }

    private Task RunLoadIntoNewSceneAsync(string sceneName, Journey journey)
    {
        DataManager.Transitioned.IsSceneReady = false;
        Scenes.LoadAsync(sceneName).Forget(journey.Placement);
        return Arrive(journey);
    }

    /// <summary>Waits until the new scene is ready, and leads home if it never is.</summary>
    private async Task Arrive(Journey journey)
    {
        if (await Frames.UntilOrTimeout(static () => DataManager.Transitioned.IsSceneReady, LongestWait)) return;
        Log.Error(journey.Placement + " does not end");
        if (journey.Scene != Constant.SCENE_HOME_MENU)
            _journeys.Enqueue(new(Constant.SCENE_HOME_MENU, null, "Loading Menu", journey.Level));
    }

    /// <summary>A callback that throws must not leave the cover closed.</summary>
    private void Try(Action? callback)
    {
        if (callback != null) Guard.Run(callback, this);
    }
}
