using Runtime.Manager;

namespace Runtime;

/// <summary>Plays one array of steps at a time, one step after the other. Its object is active until the shade has gone.</summary>
public abstract class BaseTutorialHandler : Component
{
    private Queue<BaseTutorialStep?> _tutorialStepQueue = [];
    private BaseTutorialStep? _currentTutorialStep;
    private Scene? _scene;
    private bool _isPlaying;

    public event Action? OnTutorialStart;
    /// <summary>The last step has ended, or the tutorial was halted.</summary>
    public event Action? OnTutorialEnd;

    public bool HasActiveTutorial => _currentTutorialStep != null || _tutorialStepQueue.Count > 0;

    protected abstract SceneObject DimmerOverlay { get; }
    /// <summary>What is dark in the overlay.</summary>
    protected abstract Image Shade { get; }
    protected abstract SceneObject TextBox { get; }
    /// <summary>Null between two steps.</summary>
    protected TutorialStepConfig? CurrentConfig => _currentTutorialStep?.Config;

    protected override void OnFrame()
    {
        // The handler outlives scenes and popups, and must not leave the game dimmed when they go.
        if (_scene != Scenes.Active || _currentTutorialStep is { IsStranded: true }) ForceHaltTutorial();
        else _currentTutorialStep?.OnUpdate();
    }

    public virtual void StartTutorialSequence(TutorialStepConfig[] configSequence)
    {
        EndCurrentStep();
        PutAway();
        _isPlaying = true;
        Owner.SetActive(true);
        _scene = Scenes.Active;
        _tutorialStepQueue = new(configSequence.Select(CreateTutorialStep));
        OnTutorialStart?.Invoke();
        ProgressToNextStep();
    }

    /// <summary>Null for an unknown kind.</summary>
    private static BaseTutorialStep? CreateTutorialStep(TutorialStepConfig config) => config.progressConditionType switch
    {
        TutorialStepType.AutoClick => new AutoClickTutorialStep(config),
        TutorialStepType.ManualClick => new ManualClickTutorialStep(config),
        TutorialStepType.GameActionType => new GameActionTypeTutorialStep(config),
        _ => null,
    };

    private void ProgressToNextStep()
    {
        EndCurrentStep();
        if (!_tutorialStepQueue.TryDequeue(out _currentTutorialStep))
        {
            CleanupOnTutorialEnd();
            return;
        }
        try
        {
            SetupNewTutorialStepStarted(_currentTutorialStep ?? throw new InvalidOperationException("Unknown kind of tutorial step"));
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            ForceHaltTutorial();
            TutorialManager.Instance.StopAllTutorials();
        }
    }

    public void ForceHaltTutorial()
    {
        EndCurrentStep();
        CleanupOnTutorialEnd();
    }

    private void EndCurrentStep()
    {
        if (_currentTutorialStep is not { } step) return;
        _currentTutorialStep = null;
        step.StepEnded -= ProgressToNextStep;
        Guard.Run(() => CleanupOnTutorialStepEnd(step), this);
    }

    protected virtual void SetupNewTutorialStepStarted(BaseTutorialStep step)
    {
        step.StepEnded += ProgressToNextStep;
        step.OnStart();
        if (!step.Config.hasDimmerOverlay || step != _currentTutorialStep) return; // its callback may have halted it
        DimmerOverlay.SetActive(true);
        TutorialLook.Darken(Shade);
    }

    protected virtual void CleanupOnTutorialStepEnd(BaseTutorialStep step)
    {
        if (DimmerOverlay.ActiveSelf) TutorialLook.Brighten(Shade, OnBright);
        step.OnEnd();
    }

    /// <summary>What is lit stays so until the shade has gone.</summary>
    protected virtual void CleanupOnTutorialEnd()
    {
        if (!_isPlaying) return; // an end callback has halted the tutorial already
        _isPlaying = false;
        _tutorialStepQueue.Clear();
        TextBox.SetActive(false);
        SetPointingHandObject(null);
        if (!DimmerOverlay.ActiveSelf) PutAway();
        OnTutorialEnd?.Invoke();
    }

    private void OnBright()
    {
        if (_isPlaying) DimmerOverlay.SetActive(false);
        else PutAway();
    }

    private void PutAway()
    {
        Tween.KillAll(Shade);
        Shade.SetAlpha(0);
        DimmerOverlay.SetActive(false);
        Owner.SetActive(false);
        UnHighlightAll();
    }

    /// <summary>Keeps an object lit above the dimmer until the tutorial ends.</summary>
    public virtual void Highlight(SceneObject target, int layer) { }
    public virtual void UnHighlightAll() { }
    /// <summary>Shows the text box with another text; a null position is the default place.</summary>
    public virtual void SetTutorialText(string content, Transform? position) { }
    /// <summary>Null hides the hand.</summary>
    public virtual void SetPointingHandObject(SceneObject? target) { }

    protected void HighlightAll(TutorialStepConfig config, int layer)
    {
        if (!config.hasDimmerOverlay) return;
        foreach (var target in config.highlightedObjects) Highlight(target, layer);
    }

    protected static string TextOf(TutorialStepConfig config) =>
        string.IsNullOrEmpty(config.localizedId) ? config.text ?? "" : LocalizationCommon.Get(config.localizedId);
}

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

/// <summary>Ends when the level flow proceeds one of its game actions.</summary>
public sealed class GameActionTypeTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
    private GameActionType[]? endingGameActionTypes;
    private GameEventDispatcher? hub;

    public override void OnStart()
    {
        base.OnStart();
        endingGameActionTypes = Config.endingGameActionTypes;
        hub = GameDirector.EventDispatcher;
        hub.GameActionProceeded += OnGameActionProceeded;
    }

    public override void OnEnd()
    {
        if (hub != null) hub.GameActionProceeded -= OnGameActionProceeded;
        base.OnEnd();
    }

    private void OnGameActionProceeded(GameActionType type)
    {
        if (endingGameActionTypes?.Contains(type) == true) EndStep();
    }
}

/// <summary>Ends when its button is clicked. Starting it without a button throws.</summary>
public sealed class ManualClickTutorialStep(TutorialStepConfig config) : BaseTutorialStep(config)
{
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
