/*
 * Keeps the latest popup of each type and leads it through its phases with a private wrapper.
 * SetPopup joins the two, places the popup on top and starts the entry, and closing goes through
 * the wrapper alone. A phase change is announced when a transition starts and again three frames
 * later.
 */
namespace OrlexiaTests;

/// <summary>Shows popups above each other, with a few frames for each transition.</summary>
public sealed class SmallPopupContainer : Component, IPopupContainer
{
    /// <summary>
    /// Closing does not remove an entry, so a popup that is still alive can be found here and used
    /// again.
    /// </summary>
    private readonly Dictionary<Type, Popup> _popups = [];

    /// <summary>The names of the popups on the screen, the lowest first.</summary>
    public string[] Open => [.. from child in Owner.Children where child.Get<Popup>()!.IsShowing select child.Name];

    public Task<TPopup> SetPopup<TPopup>(TPopup popup) where TPopup : Popup
    {
        var wrapper = new Wrapper();
        _popups[typeof(TPopup)] = popup;
        // The popup gets its wrapper before the first phase, so it can register in time: Pass
        // announces StartEnter at once, before its first await.
        popup.Initialize(wrapper);
        popup.Owner.SetParent(Owner, keepWorldPlacement: false);
        popup.Fill().Owner.SetAsLastSibling();
        wrapper.Pass(EPopupPhase.StartEnter).Forget();
        return Task.FromResult(popup);
    }

    public Task<TPopup> AddPanelToQueue<TPopup>(TPopup popup) where TPopup : Popup => SetPopup(popup);
    public Popup? TryGetRecyclePopup(string popupName) => _popups.Values.FirstOrDefault(p => p.IsAlive() && p.GetType().Name == popupName);
    public bool IsBusy() => Open.Length > 0;
    public TPopup? GetPopup<TPopup>() where TPopup : Popup => _popups.GetValueOrDefault(typeof(TPopup)) as TPopup;

    private sealed class Wrapper : IOrlexPopupWrapper
    {
        private Action<EPopupPhase>? _changed;

        public EPopupPhase PopupPhase { get; private set; } = EPopupPhase.None;

        public void ClosePopup(Popup popup) => Close().Forget();
        public void RegisterOnPhaseChanged(Action<EPopupPhase> callback) => _changed += callback;
        public void UnregisterOnPhaseChanged(Action<EPopupPhase> callback) => _changed -= callback;
        public void ToggleDimmerOverlay(bool isDark) { }

        /// <summary>
        /// Relies on the enum having each end phase directly after its start phase.
        /// </summary>
        public async Task Pass(EPopupPhase start)
        {
            _changed?.Invoke(PopupPhase = start);
            await Frames.Count(3);
            _changed?.Invoke(PopupPhase = start + 1);
        }

        private async Task Close()
        {
            // A popup closed while it enters first finishes entering. A second close finds
            // StartExit or later and does nothing, so the exit runs once.
            await Frames.Until(() => PopupPhase != EPopupPhase.StartEnter);
            if (PopupPhase == EPopupPhase.EndEnter) await Pass(EPopupPhase.StartExit);
        }
    }
}
