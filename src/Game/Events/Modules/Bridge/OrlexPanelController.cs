using LiveOps.UI;
using Orlexia.Shared;

namespace Runtime.UI;

/// <summary>A panel of the game around one popup of a module, to which it reports its showing and hiding as phases.</summary>
public sealed class OrlexPanelController : AnimatedPanelController, IOrlexPopupWrapper, ILeadsOn
{
    private Action<EPopupPhase>? _onPhaseChanged;

    public EPopupPhase PopupPhase { get; private set; } = EPopupPhase.None;
    public Popup? Popup { get; private set; }
    public Type? PopupType { get; private set; }

    public void Initialize(Popup? popup)
    {
        if (popup == null) return;
        Popup = popup;
        PopupType = popup.GetType();
        enableFXTransition = popup.EnableAnimation;
        needDimmerOverlay = popup.NeedDimmerOverlay;
        popup.Initialize(this);
        popup.Owner.SetParent(Owner, keepWorldPlacement: false);
        popup.Rect.Fill();
    }

    /// <summary>Forgets the popup, and so gives null.</summary>
    public Popup? DetachPopup()
    {
        PopupPhase = EPopupPhase.None;
        PopupType = null;
        return Popup = null;
    }

    public void ClosePopup(Popup popup) => Close();

    /// <summary>The back key and the dimmer: a locked popup stays, and one with its own way of closing decides for itself.</summary>
    public override void Back()
    {
        if (Popup is { IsLocked: true } || Transiting) return;
        if (Popup is IPopup own) own.ButtonCloseClicked();
        else base.Back();
    }

    public void RegisterOnPhaseChanged(Action<EPopupPhase> callback) => _onPhaseChanged += callback;
    public void UnregisterOnPhaseChanged(Action<EPopupPhase> callback) => _onPhaseChanged -= callback;

    /// <summary>The popup's <see cref="Popup.NeedDimmerOverlay"/> has decided that already.</summary>
    public void ToggleDimmerOverlay(bool isDark) { }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Enter(EPopupPhase.StartEnter);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Enter(EPopupPhase.EndEnter);
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        Enter(EPopupPhase.StartExit);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        Enter(EPopupPhase.EndExit);
    }

    private void Enter(EPopupPhase phase)
    {
        _onPhaseChanged.InvokeEach(phase);
        PopupPhase = phase;
    }
}
