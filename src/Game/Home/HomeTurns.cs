using System.Runtime.CompilerServices;

namespace LiveOps.UI;

/// <summary>
/// Says when a panel opens at home: at once if the player has asked for it (<see cref="PanelHome.Open{T}()"/>), and otherwise
/// (<see cref="Show{T}"/>) when its turn comes, which is when nothing else is open, flies or is on its way, however long that takes.
/// </summary>
public sealed class HomeTurns : PanelTurns
{
    /// <summary>Frames in which whatever follows a panel or a flight can begin, before somebody else has a turn.</summary>
    private const int Gap = 4;
    /// <summary>Seconds after which something that is still on its way is reported, for it keeps all others waiting.</summary>
    private const float Patience = 10;

    private readonly PanelHome _panels;
    /// <summary>The panels that can be seen, also while they close.</summary>
    private readonly List<PanelController> _seen = [];
    private readonly List<Arrival> _coming = [];
    private readonly Image _tapCatcher = new() { Visible = false, CatchesPointer = false };
    private int _quietFrames, _catchingFrames;

    public HomeTurns(PanelHome panels) : base(panels)
    {
        _panels = panels;
        _panels.onAnyPanelShow += NoteShown;
        Ui.Box("Turns").With([_tapCatcher]);
    }

    /// <summary>Something that has been started and is on its way while its condition holds.</summary>
    private sealed class Arrival(Func<bool> isComing, bool isAskedFor, string condition)
    {
        private readonly double _start = Time.UnscaledNow;
        private bool _isReported;

        public bool IsComing => isComing();
        public bool IsAskedFor => isAskedFor;

        public void ReportDelay()
        {
            if (_isReported || Time.UnscaledNow < _start + Patience) return;
            _isReported = true;
            Log.Error($"Home's next popup has waited for {Patience} seconds, because this still holds: {condition}");
        }
    }

    /// <summary>Keeps taps from the page while a popup is about to open. The root has it among its panels.</summary>
    public SceneObject TapCatcher => _tapCatcher.Owner;

    /// <summary>True while nothing is open or flies, and nothing waits for its turn.</summary>
    public bool IsIdle => !IsBusy(queueInvolved: true) && !IsAnythingFlying
        && HomeUIRoot.Instance is not { PageMain.CollectionItemBar.Processing: true };

    /// <summary>Also true for rewards that wait until the main page is there.</summary>
    public static bool IsAnythingFlying =>
        TweenFXManager.Instance is { Processing: true } || HomeUIRoot.Instance is { AreFlightsWaiting: true };

    /// <summary>True while a popup is open or on its way. With the queue also while one closes, and while one waits.</summary>
    public override bool IsBusy(bool queueInvolved) =>
        base.IsBusy(queueInvolved) || TweenFXManager.Instance is { m_popupTweenReward.Owner.ActiveSelf: true }
        || HomeUIRoot.Instance is { AreFlightsWaiting: true } || _coming.Exists(static arrival => arrival.IsComing)
        || (queueInvolved && (_seen.Count > 0 || _catchingFrames > 0));

    public override bool IsNextAtHand => base.IsNextAtHand && !IsAnythingFlying;

    /// <summary>
    /// Opens a panel that nobody has asked for when its turn comes. Does nothing for one that waits already, is open or still closes.
    /// </summary>
    /// <returns>The panel, ready to be filled.</returns>
    public T Show<T>(T template) where T : PanelController
    {
        var panel = _panels.CreatePanel(template);
        if (!_seen.Contains(panel)) Add(panel);
        return panel;
    }

    /// <summary>Keeps the next turn for a popup or for rewards that are on their way, until the condition no longer holds.</summary>
    /// <param name="isComing">The condition.</param>
    /// <param name="isAskedFor">The player has tapped for it, so a second tap must not open another popup meanwhile.</param>
    /// <param name="condition">Filled in by the compiler.</param>
    public void KeepFor(
        Func<bool> isComing, bool isAskedFor = false, [CallerArgumentExpression(nameof(isComing))] string condition = "") =>
        _coming.Add(new(isComing, isAskedFor, condition));

    /// <summary>Does nothing: a panel that has closed is still seen for a while, so <see cref="OnFrame"/> shows the next one.</summary>
    public override void GoOn() { }

    /// <summary>Called in each frame.</summary>
    public void OnFrame()
    {
        CatchTapsBetweenPopups();
        _seen.RemoveAll(static panel => !panel.IsAlive() || !(panel.Displayed || panel.Transiting));
        _coming.RemoveAll(static arrival => !arrival.IsComing);
        foreach (var arrival in _coming) arrival.ReportDelay();
        _quietFrames = _seen.Count > 0 || IsBusy(queueInvolved: false) || IsAnythingFlying ? 0 : _quietFrames + 1;
        if (_quietFrames >= Gap && !_panels.PastRounds.PayDuringVisit()) ShowNext();
    }

    /// <summary>
    /// A panel that leads on is followed by another, and a tap on some buttons by a popup. Until that is there, taps must not reach what
    /// lies behind.
    /// </summary>
    private void CatchTapsBetweenPopups()
    {
        if (_seen.Exists(static panel => panel is ILeadsOn && panel.IsAlive() && !panel.Displayed)
            || _coming.Exists(static arrival => arrival.IsAskedFor && arrival.IsComing))
        {
            if (_catchingFrames == 0) TapCatcher.SetAsLastSibling();
            _catchingFrames = Gap;
        }
        else if (_catchingFrames > 0) _catchingFrames--;
        _tapCatcher.CatchesPointer = _catchingFrames > 0;
    }

    private void NoteShown(PanelController panel)
    {
        Remove(panel); // a tap may open it before its turn
        if (panel.ParentPanel == _panels && !_seen.Contains(panel)) _seen.Add(panel);
    }
}
