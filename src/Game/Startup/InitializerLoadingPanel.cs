using Analytics;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Manager;

namespace Runtime.UI;

/// <summary>One change behind the cover: into another scene, or within the present one.</summary>
internal sealed record Journey(string? Scene, Action? Middle, string Placement, int Level);

/// <summary>The cover between scenes and levels. It closes as a circle, and opens again when there is something to see.</summary>
public sealed partial class InitializerLoadingPanel : Component
{
    private const float MoveTime = .4f, Stay = .3f, LongestWait = 10;

    private readonly Queue<Journey> _journeys = new();

    /// <summary>The cover is closing, closed or opening.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>A journey that is asked for during another one follows it behind the closed cover.</summary>
    internal void Go(Journey journey)
    {
        if (journey.Scene is { } scene && !Scenes.IsDefined(scene))
        {
            Log.Error("There is no scene called " + scene);
            return;
        }
        _journeys.Enqueue(journey);
        if (!IsRunning) Run().Forget(ToString());
    }

    private async Task Run()
    {
        IsRunning = true;
        while (_journeys.Count > 0)
        {
            ShowDifficulty(_journeys.Peek().Level);
            await Close();
            while (_journeys.TryDequeue(out var journey)) await Travel(journey);
            await Open();
            Tracker.LogEvent(new Feature_LOADING_SCREEN { action_name = Feature_LOADING_SCREEN.ACTION_NAME._end });
        }
        IsRunning = false;
    }

    private async Task Travel(Journey journey)
    {
        Tracker.LogEvent(new Feature_LOADING_SCREEN { action_name = Feature_LOADING_SCREEN.ACTION_NAME._start });
        Tracker.LogEventScreenTracking(new() { screen_name = journey.Placement });
        await Frames.UnscaledSeconds(Stay / 2);
        DataManager.Transitioned.IsSceneReady = false;
        try { journey.Middle?.Invoke(); }
        catch (Exception error) { Log.Exception(error, journey.Placement); }
        await Frames.UnscaledSeconds(Stay / 2);
        if (journey.Scene != null) Scenes.LoadAsync(journey.Scene).Forget();
        if (await Frames.UntilOrTimeout(static () => DataManager.Transitioned.IsSceneReady, LongestWait)) return;
        Log.Error(journey.Placement + " does not end");
        if (journey.Scene != Constant.SCENE_HOME_MENU) _journeys.Enqueue(new(Constant.SCENE_HOME_MENU, null, "Loading Menu", journey.Level));
    }

    private void ShowDifficulty(int level)
    {
        var name = LevelManager.Instance.IsAlive() ? LevelManager.Instance.GetLevelDifficultType(level < 1 ? DataManager.Instance.DataCurrentLevel : level) : "";
        _cover.Sprite = Art.Get(name.Contains("Super") ? "cover-super" : name.Contains("Hard") ? "cover-hard" : "cover-normal");
    }
}
