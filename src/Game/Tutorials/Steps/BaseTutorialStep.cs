namespace Runtime;

/// <summary>A step that is being played. Each kind watches for its own end condition.</summary>
public abstract class BaseTutorialStep(TutorialStepConfig config)
{
    /// <summary>Raised at most once.</summary>
    public event Action? StepEnded;

    public TutorialStepConfig Config { get; } = config;

    /// <summary>True when what the step waits for or points at is gone.</summary>
    public virtual bool IsStranded => false;

    public virtual void OnStart() => Config.onTutorialStepStartCallback?.Invoke();
    public virtual void OnUpdate() { }
    public virtual void OnEnd() => Config.onTutorialStepEndCallback?.Invoke();

    public void EndStep()
    {
        var ended = StepEnded;
        StepEnded = null;
        ended?.Invoke();
    }
}
