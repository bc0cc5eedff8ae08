using LiveOps;
using LiveOps.Data;
using Runtime.Definition;

namespace Stages;

/// <summary>The later steps of the first level's lesson; the first one is the board's "Level1".</summary>
[Stages]
public static class LessonStages
{
    private const float FirstTap = 2.5f, TapTime = .1f;

    public static Stage Tray => After(0, .4f, .8f) with { LookAfter = 7 };
    public static Stage Goal => After(0, .4f, .8f, 4.5f) with { LookAfter = 9 };

    /// <summary>Any tap leads on: these go into a corner, at the given moments.</summary>
    private static Stage After(params float[] taps) => new(() =>
    {
        GameScenes.Define();
        Scenes.LoadAsync(Constant.SCENE_GAME);
        foreach (var moment in taps)
        {
            DataManager.Instance.After(FirstTap + moment, static () => Input.FeedPointerDown(Vector2.One));
            DataManager.Instance.After(FirstTap + moment + TapTime, static () => Input.FeedPointerUp(Vector2.One));
        }
    });
}
