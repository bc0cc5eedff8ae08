namespace Runtime.UI;

/// <summary>
/// Shows all that a player loses, on two pages at most. Each request to give up brings the next one that applies; after the last one the
/// level is given up. Requests during a transition are ignored.
/// </summary>
internal sealed class LoseWarnings : Component, INeedsRect
{
    private LoseWarning[] _warningElements = [];
    private int _currentWarningIndex = -1;
    private bool _canAdvanceToNextWarning = true;

    public static LoseWarnings Build()
    {
        var warnings = new LoseWarnings
        {
            _warningElements = [CurrencyLoseWarning.Build(), LiveOpsLoseWarning.Build()],
        };
        Ui.Box("Warnings", 740, 470).With([warnings, .. warnings._warningElements.Select(static w => (UiPart)w.Off())]);
        return warnings;
    }

    /// <summary>Back to the beginning, with nothing on screen.</summary>
    public void Clear()
    {
        _currentWarningIndex = -1;
        _canAdvanceToNextWarning = true;
        foreach (var warning in _warningElements) warning.Owner.SetActive(false);
    }

    public async Task Advance(Action giveUp)
    {
        if (!_canAdvanceToNextWarning) return;
        _canAdvanceToNextWarning = false;
        var old = _currentWarningIndex;
        if (ExistsWarningLeftToShow() && await TryShow(old, _currentWarningIndex)) _canAdvanceToNextWarning = true;
        else giveUp();
    }

    /// <summary>Moves on to the next one that applies now.</summary>
    private bool ExistsWarningLeftToShow()
    {
        _currentWarningIndex = Array.FindIndex(_warningElements, _currentWarningIndex + 1, static warning => warning.CanShow);
        return _currentWarningIndex >= 0;
    }

    /// <summary>A warning that throws must not keep the player here.</summary>
    private async Task<bool> TryShow(int old, int next)
    {
        try
        {
            if (old >= 0) await _warningElements[old].DisappearTween();
            Owner.GetInParents<PanelController>()?.RefuseHastyTaps();
            await (old < 0 ? _warningElements[next].AppearStatic() : _warningElements[next].AppearTween());
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            return false;
        }
    }
}
