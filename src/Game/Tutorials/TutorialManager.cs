using LiveOps.UI;

namespace Runtime.Manager;

/// <summary>
/// Queues step tutorials and plays them one at a time, half a second apart. At home they wait for the opening sequence, and
/// the pages cannot be swiped meanwhile.
/// </summary>
public sealed class TutorialManager : Component
{
    private const int RestBetweenTutorials = 500;
    private static readonly PerRun<TutorialManager?> s_instance = new();

    private readonly GameplayTutorialHandler _gameplayTutorialHandler = GameplayTutorialHandler.Build();
    private readonly CanvasTutorialHandler _canvasTutorialHandler = CanvasTutorialHandler.Build();
    private readonly List<Request> _tutorialQueue = [];

    private sealed record Request(TutorialStepConfig[] Configs, BaseTutorialHandler Handler)
    {
        private readonly Scene _scene = Scenes.Active;

        public SceneObject? FirstTarget =>
            Configs.FirstOrDefault() is { } first ? first.targetButton?.Owner ?? first.handTapFocusObject : null;
        /// <summary>The scene or popup that asked for it has gone while it waited.</summary>
        public bool IsStale => _scene != Scenes.Active || FirstTarget is { ActiveInHierarchy: false } or { IsDestroyed: true };
    }

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static TutorialManager Instance => s_instance.Value ??= Create();

    /// <summary>A tutorial runs, waits for its start, or has only just ended.</summary>
    public bool IsBusy { get; private set; }

    public BaseTutorialHandler? ActiveTutorialHandler =>
        _canvasTutorialHandler.HasActiveTutorial ? _canvasTutorialHandler
        : _gameplayTutorialHandler.HasActiveTutorial ? _gameplayTutorialHandler
        : null;

    private static TutorialManager Create()
    {
        var manager = new TutorialManager();
        var owner = new SceneObject("Tutorial manager") { manager };
        foreach (var handler in (BaseTutorialHandler[])[manager._gameplayTutorialHandler, manager._canvasTutorialHandler])
        {
            handler.OnTutorialStart += manager.OnAnyTutorialStart;
            handler.OnTutorialEnd += () => manager.OnAnyTutorialEnd().Forget(manager.ToString());
            owner.Add(handler.Owner);
        }
        Scenes.Kept.Add(owner);
        return manager;
    }

    /// <summary>Queues steps about things on the board; prioritised ones go to the head of the queue.</summary>
    public void StartGameplayTutorial(TutorialStepConfig[] configs, bool isPrioritized) =>
        Enqueue(configs, _gameplayTutorialHandler, isPrioritized);

    /// <summary>Queues steps about the screen interface; prioritised ones go to the head of the queue.</summary>
    public void StartCanvasTutorial(TutorialStepConfig[] configs, bool isPrioritized) =>
        Enqueue(configs, _canvasTutorialHandler, isPrioritized);

    public void QueueTutorial(TutorialStepConfig[] configs, BaseTutorialHandler handler) => Enqueue(configs, handler, atHead: false);
    public void QueueTutorialPriority(TutorialStepConfig[] configs, BaseTutorialHandler handler) => Enqueue(configs, handler, atHead: true);

    // These three change the running step, and do nothing when none runs.
    public void SetTutorialText(string content, Transform? position = null) => ActiveTutorialHandler?.SetTutorialText(content, position);
    public void SetTutorialHandObj(SceneObject? target) => ActiveTutorialHandler?.SetPointingHandObject(target);
    public void SetTutorialHighlight(SceneObject target) => ActiveTutorialHandler?.Highlight(target, 1);

    /// <summary>Queues a small hand on a piece of the board, without text or dimmer, until the next press.</summary>
    public void ShowHandAtWorldObject(SceneObject? target)
    {
        if (target == null) return;
        var hand = new TutorialStepConfig
        {
            hasDimmerOverlay = false,
            handTapFocusObject = target,
            customTransform = true,
            offsetToFocusObject = new(0, .6f, -.8f),
            eulerAngle = new(30, 0, 0),
            initScale = new(.5f),
        };
        QueueTutorial([hand], _gameplayTutorialHandler);
    }

    public void HideHand()
    {
        if (_gameplayTutorialHandler.HasActiveTutorial) _gameplayTutorialHandler.ForceHaltTutorial();
    }

    public void StopAllTutorials()
    {
        _tutorialQueue.Clear();
        ActiveTutorialHandler?.ForceHaltTutorial();
    }

    private void Enqueue(TutorialStepConfig[] configs, BaseTutorialHandler handler, bool atHead)
    {
        _tutorialQueue.Insert(atHead ? 0 : _tutorialQueue.Count, new(configs, handler));
        if (!IsBusy) RunWaitForHomeMenuAnimationsBeforePlayingTutorialAsync().Forget(ToString());
    }

    private async Task RunWaitForHomeMenuAnimationsBeforePlayingTutorialAsync()
    {
        IsBusy = true;
        await Frames.Until(MayStart, Owner.DestroyToken);
        PlayNextTutorial();
    }

    /// <summary>
    /// The opening sequence waits for its popups to close, so a tutorial about one of them cannot wait for it. One about the board waits
    /// for all that is shown over it.
    /// </summary>
    private bool MayStart()
    {
        if (_tutorialQueue.Count == 0) return true;
        if (_tutorialQueue[0].Handler == _gameplayTutorialHandler && GameDirector.Current is { IsBoardFree: false }) return false;
        return HomeUIRoot.Instance is not { AllowTutorialSequences: false }
            || _tutorialQueue[0].FirstTarget?.GetInParents<PanelController>() is { Displayed: true };
    }

    private void PlayNextTutorial()
    {
        _tutorialQueue.RemoveAll(static request => request.IsStale);
        if (_tutorialQueue.Count == 0)
        {
            IsBusy = false;
            AllowSwiping(true);
            return;
        }
        var next = _tutorialQueue[0];
        _tutorialQueue.RemoveAt(0);
        next.Handler.StartTutorialSequence(next.Configs);
    }

    private void OnAnyTutorialStart()
    {
        IsBusy = true;
        AllowSwiping(false);
    }

    private async Task OnAnyTutorialEnd()
    {
        await Frames.Milliseconds(RestBetweenTutorials, Owner.DestroyToken);
        if (ActiveTutorialHandler == null) await RunWaitForHomeMenuAnimationsBeforePlayingTutorialAsync();
    }

    private static void AllowSwiping(bool allow)
    {
        // The view itself stays on: it fits the pages to the window.
        if (HomeUIRoot.Instance is { } home) home.HomeMenuScrollRect.Horizontal = allow;
    }
}
