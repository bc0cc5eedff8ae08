namespace Runtime;

/// <summary>Ends after a number of presses anywhere on the screen.</summary>
public sealed class AutoClickTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    private int _remainingClickCount, _startFrame;

    public override bool IsStranded => Config.handTapFocusObject is { ActiveInHierarchy: false };

    public override void OnStart()
    {
        base.OnStart();
        _remainingClickCount = Config.clickCountTillEnd;
        _startFrame = Time.FrameNumber;
    }

    public override void OnUpdate()
    {
        // A touchpad can press and release within one frame. The click that started the step must not end it unseen.
        if (!Input.PointerWentDown || Time.FrameNumber == _startFrame) return;
        _remainingClickCount--;
        try { Config.onClickCallback?.Invoke(); }
        finally
        {
            if (_remainingClickCount <= 0) EndStep();
        }
    }
}
