namespace Runtime;

/// <summary>Ends after a number of presses anywhere on the screen. One with words takes none until they can have been read.</summary>
public sealed class AutoClickTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    private int _remainingClickCount, _startFrame;
    private double _readAt;
    private IDisposable? _interactionHold;

    public override bool IsStranded => Config.handTapFocusObject is { ActiveInHierarchy: false };

    public override void OnStart()
    {
        base.OnStart();
        _remainingClickCount = Config.clickCountTillEnd;
        _startFrame = Time.FrameNumber;
        if (!Config.hasTextDisplay) return;
        _readAt = Time.UnscaledNow + TutorialLook.ReadingTime;
        // What is lit would take the press, and the words would stay.
        if (Config.hasDimmerOverlay) _interactionHold = GameDirector.Current?.HoldInteraction();
    }

    public override void OnUpdate()
    {
        if (Time.UnscaledNow < _readAt) return;
        if (_interactionHold != null)
        {
            if (Input.PointerIsDown && !Input.PointerWentDown) return; // it went down too early, and may still end as a click
            LetPlay();
        }
        // The press that started the step must not end it unread.
        if (!Input.PointerWentDown || Time.FrameNumber == _startFrame) return;
        _remainingClickCount--;
        try { Config.onClickCallback?.Invoke(); }
        finally
        {
            if (_remainingClickCount <= 0) EndStep();
        }
    }

    public override void OnEnd()
    {
        LetPlay();
        base.OnEnd();
    }

    private void LetPlay()
    {
        _interactionHold?.Dispose();
        _interactionHold = null;
    }
}
