namespace Orlexia.Shared;

/// <summary>Base of a module's popups. The host shows it inside a panel of its own and reports that panel's phases.</summary>
public abstract class Popup : Component, INeedsRect
{
    protected bool _enableAnimation = true;
    protected bool _needDimmerOverlay = true;
    protected IOrlexPopupWrapper? _popupWrapper;
    private Action<SceneObject, bool>? _unloadAction;
    private bool _isLocked;
    private CanvasGroup? _canvasGroup;
    private CancellationTokenSource? _showing;

    /// <summary>Raised once, when the popup has left the screen; then its listeners are dropped.</summary>
    public event Action? OnExit;

    public EPopupPhase PopupPhase => _popupWrapper?.PopupPhase ?? EPopupPhase.None;
    /// <summary>Whether the host's panel plays its show and hide transition.</summary>
    public bool EnableAnimation => _enableAnimation;
    /// <summary>Whether the host darkens what lies behind the popup.</summary>
    public bool NeedDimmerOverlay => _needDimmerOverlay;
    public bool IsShowing { get; private set; }
    /// <summary>A locked popup cannot be closed, neither by its buttons nor by the host's back key.</summary>
    public bool IsLocked => _isLocked;

    /// <summary>Cancelled when this showing ends or the popup is destroyed. Every sequence of a popup waits with it.</summary>
    protected CancellationToken ShowingToken => _showing?.Token ?? new(canceled: true);

    private CanvasGroup Touches => _canvasGroup ??= Owner.GetOrAdd<CanvasGroup>();

    public virtual void Initialize(IOrlexPopupWrapper popupWrapper)
    {
        _popupWrapper?.UnregisterOnPhaseChanged(OnPhaseChanged);
        _popupWrapper = popupWrapper;
        popupWrapper.RegisterOnPhaseChanged(OnPhaseChanged);
    }

    public void ClosePopup()
    {
        if (!_isLocked) _popupWrapper?.ClosePopup(this);
    }

    public void SetLocked(bool pLocked) => _isLocked = pLocked;
    public void AssignUnloadAction(Action<SceneObject, bool> callback) => _unloadAction = callback;
    public Task WaitForClose() => Frames.Until(() => !IsShowing);

    protected virtual Task StartEnter()
    {
        _showing ??= new();
        Touches.BlocksPointer = false;
        IsShowing = true;
        Owner.SetActive(true);
        return Task.CompletedTask;
    }

    protected virtual void EndEnter() => Touches.BlocksPointer = true;

    protected virtual Task EndEnterAsync() => Task.CompletedTask;

    protected virtual Task StartExit()
    {
        Touches.BlocksPointer = false;
        EndShowing();
        return Task.CompletedTask;
    }

    protected virtual void EndExit()
    {
        IsShowing = false;
        if (Owner.IsAlive()) Owner.SetActive(false);
        var exited = OnExit;
        OnExit = null;
        exited?.Invoke();
    }

    protected override void OnDestroyed()
    {
        EndShowing();
        IsShowing = false;
        _popupWrapper?.UnregisterOnPhaseChanged(OnPhaseChanged);
        _popupWrapper = null;
        _unloadAction?.Invoke(Owner, true);
        _unloadAction = null;
    }

    private void EndShowing()
    {
        var showing = _showing;
        _showing = null;
        showing?.Cancel();
    }

    private void OnPhaseChanged(EPopupPhase phase)
    {
        switch (phase)
        {
            case EPopupPhase.StartEnter:
                StartEnter().Forget(Name);
                break;
            case EPopupPhase.EndEnter:
                EndEnter();
                EndEnterAsync().Forget(Name);
                break;
            case EPopupPhase.StartExit:
                StartExit().Forget(Name);
                break;
            case EPopupPhase.EndExit:
                EndExit();
                break;
        }
    }
}
