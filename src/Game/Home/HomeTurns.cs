namespace LiveOps.UI;

/// <summary>
/// Says whose turn it is at home. What a player taps opens at once. What comes by itself waits here, for as long as it must, until
/// nothing else is open, flies or is on its way.
/// </summary>
public sealed class HomeTurns : Component
{
    /// <summary>Frames in which whatever follows a panel or a flight can begin, before somebody else has a turn.</summary>
    private const int Gap = 4;

    private readonly PanelHome _panels;
    private readonly List<PanelController> _waiting;
    /// <summary>The panels that can be seen, also while they close.</summary>
    private readonly List<PanelController> _seen = [];
    /// <summary>Each is true while something that has been started is on its way.</summary>
    private readonly List<Func<bool>> _coming = [];
    private readonly Image _tapCatcher = new() { Visible = false, CatchesPointer = false };
    private int _quietFrames, _catchingFrames;

    /// <param name="panels">The root of home's panels.</param>
    /// <param name="waiting">Its queue.</param>
    public HomeTurns(PanelHome panels, List<PanelController> waiting)
    {
        _panels = panels;
        _waiting = waiting;
        _panels.onAnyPanelShow += NoteShown;
        Ui.Box("Turns").With([this, _tapCatcher]);
    }

    /// <summary>True while nothing is open or flies, and nothing waits for its turn.</summary>
    public bool IsIdle => !IsBusy(queueInvolved: true) && !IsAnythingFlying
        && HomeUIRoot.Instance is not { PageMain.CollectionItemBar.Processing: true };

    public static bool IsAnythingFlying => TweenFXManager.Instance is { Processing: true };

    /// <summary>True while a popup is open or on its way. With the queue also while one closes, and while one waits.</summary>
    public bool IsBusy(bool queueInvolved) =>
        _panels.TopPanel != null || TweenFXManager.Instance is { m_popupTweenReward.Owner.ActiveSelf: true }
        || _coming.Exists(static isComing => isComing())
        || (queueInvolved && (_waiting.Count > 0 || _seen.Count > 0 || _catchingFrames > 0));

    /// <summary>
    /// Opens a panel that nobody has asked for when its turn comes. Does nothing for one that waits already, is open or still closes.
    /// </summary>
    public void Show(PanelController panel)
    {
        if (!_waiting.Contains(panel) && !_seen.Contains(panel)) _waiting.Add(panel);
    }

    /// <summary>Keeps the next turn for a popup or for rewards that are on their way, until the condition no longer holds.</summary>
    public void KeepFor(Func<bool> isComing) => _coming.Add(isComing);

    protected override void OnFrame()
    {
        CatchTapsBehindLeaders();
        _seen.RemoveAll(static panel => !panel.IsAlive() || !(panel.Displayed || panel.Transiting));
        _coming.RemoveAll(static isComing => !isComing());
        _quietFrames = _seen.Count > 0 || IsBusy(queueInvolved: false) || IsAnythingFlying ? 0 : _quietFrames + 1;
        if (_waiting.Count > 0 && _quietFrames >= Gap) _panels.ShowNextInQueue();
    }

    /// <summary>A panel that leads on is followed by another. Until that is there, taps must not reach what lies behind.</summary>
    private void CatchTapsBehindLeaders()
    {
        if (_seen.Exists(static panel => panel is ILeadsOn && panel.IsAlive() && !panel.Displayed))
        {
            if (_catchingFrames == 0) Owner.SetAsLastSibling();
            _catchingFrames = Gap;
        }
        else if (_catchingFrames > 0) _catchingFrames--;
        _tapCatcher.CatchesPointer = _catchingFrames > 0;
    }

    private void NoteShown(PanelController panel)
    {
        _waiting.Remove(panel); // a tap may open it before its turn
        if (panel.ParentPanel == _panels && !_seen.Contains(panel)) _seen.Add(panel);
    }
}
