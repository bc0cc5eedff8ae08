namespace Runtime.UI;

/// <summary>
/// Shows what weighs most of all that a player loses. Each request to give up brings the next warning that applies; after the last one,
/// or after two, the level is given up. Requests during a transition are ignored.
/// </summary>
internal sealed class LoseWarnings : Component, INeedsRect
{
    /// <summary>Whoever has said no to the offer and to two warnings means it.</summary>
    private const int MostShown = 2;

    private LoseWarning[] _warningElements = [];
    private int _currentWarningIndex = -1, _shown;
    private bool _canAdvanceToNextWarning = true;

    public static LoseWarnings Build()
    {
        var warnings = new LoseWarnings
        {
            _warningElements = [WinStreakLoseWarning.Build(), LiveOpsLoseWarning.Build(), CurrencyLoseWarning.Build()],
        };
        Ui.Box("Warnings", 740, 470).With([warnings, .. warnings._warningElements.Select(static w => (UiPart)w.Off())]);
        return warnings;
    }

    /// <summary>Back to the beginning, with nothing on screen.</summary>
    public void Clear()
    {
        _currentWarningIndex = -1;
        _shown = 0;
        _canAdvanceToNextWarning = true;
        foreach (var warning in _warningElements) warning.Owner.SetActive(false);
    }

    public async Task Advance(Action giveUp)
    {
        if (!_canAdvanceToNextWarning) return;
        _canAdvanceToNextWarning = false;
        var old = _currentWarningIndex;
        if (_shown++ < MostShown && ExistsWarningLeftToShow() && await TryShow(old, _currentWarningIndex)) _canAdvanceToNextWarning = true;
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

/// <summary>The win streak: the player watches it drain.</summary>
public sealed class WinStreakLoseWarning : LoseWarning
{
    private const int Steps = 3;
    private readonly ProgressBar m_winStreakProgressBar = Theme.Bar(600, 64);

    public static WinStreakLoseWarning Build()
    {
        var warning = new WinStreakLoseWarning();
        warning.Lay("Win streak", [
            Ui.Picture("event-streak", 220).Top(10),
            warning.m_winStreakProgressBar.Top(250),
            Ui.Text("", 46).Width(560).Height(64).Top(250).Localize(LevelTexts.WinStreak),
            Sentence().Localize(LocalizationCommon.Lose_Warning_Currency_1),
        ]);
        return warning;
    }

    public override bool CanShow => Data.IsWinStreakActive && Data.PlayerData.winStreak > 0;

    protected override void Refresh() => m_winStreakProgressBar.FillAmount = Math.Min(Data.PlayerData.winStreak, Steps) / (float)Steps;

    protected override async Task AfterShowingAsync()
    {
        await Frames.UnscaledSeconds(.2f, Owner.DestroyToken);
        var full = m_winStreakProgressBar.FillAmount;
        await Tween.Share(Math.Clamp(full, .2f, .5f), share => m_winStreakProgressBar.FillAmount = full * (1 - share))
            .SetEase(Ease.OutQuad).SetUnscaled().SetTarget(Owner);
    }
}
