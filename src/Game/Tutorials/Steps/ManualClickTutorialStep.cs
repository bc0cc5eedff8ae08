/*
 * Subscribes to the target button while the step runs, and lets its first click end the step.
 */
namespace Runtime;

/// <summary>Ends when its button is clicked. Starting it without a button throws.</summary>
public sealed class ManualClickTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    /// <summary>
    /// A missing, inactive or disabled button cannot be clicked, so the handler halts the tutorial
    /// on its next frame.
    /// </summary>
    public override bool IsStranded => Config.targetButton is not { IsActiveAndEnabled: true };

    public override void OnStart()
    {
        base.OnStart();
        var button = Config.targetButton ?? throw new InvalidOperationException("A manual-click step needs a target button");
        button.Clicked += EndStep;
    }

    public override void OnEnd()
    {
        if (Config.targetButton is { } button) button.Clicked -= EndStep;
        base.OnEnd();
    }
}
