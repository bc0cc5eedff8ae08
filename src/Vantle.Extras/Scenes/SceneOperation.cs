namespace Vantle;

/// <summary>The loading or unloading of a scene. A load stands at 0.9 until its activation is allowed.</summary>
public sealed class SceneOperation
{
    internal const float Ready = .9f;

    public bool allowSceneActivation;

    public float Progress { get; private set; }
    public bool IsDone => Progress >= 1;
    /// <summary>Ends when the scene has changed.</summary>
    public Task Completion { get; }

    internal SceneOperation(Func<Task> change)
    {
        Completion = Run(change);
        Completion.Forget(nameof(SceneOperation));
    }

    private async Task Run(Func<Task> change)
    {
        await Frames.Next();
        Progress = Ready;
        await Frames.Until(() => allowSceneActivation);
        await change();
        Progress = 1;
    }
}
