using LiveOps;
using LiveOps.UI;
using Vantle.UI;

namespace Stages;

/// <summary>Counts the popups of each arrival at home, up to the moment when Play is free. The player closes them all meanwhile.</summary>
internal sealed class ArrivalCount(SeasonDiary diary)
{
    /// <summary>The tour through the pass's screens, which counts as one popup.</summary>
    private const string PassLesson = nameof(TutorialBattlePass);
    /// <summary>Seconds for which Play must have been free: some popups come a moment after the arrival's end.</summary>
    private const float Calm = 1;

    private readonly List<PanelController> _shown = [];
    private HomeUIRoot? _home;
    private double? _freeSince;

    /// <summary>Every arrival, with the names of its popups.</summary>
    public List<(SeasonMoment When, List<string> Popups)> All { get; } = [];
    public bool IsArriving { get; private set; }

    /// <summary>False for what hands out something that the player has earned or bought.</summary>
    public static bool IsUnasked(string popup) => !popup.Contains("Reward") || popup == nameof(PanelDailyReward);

    public void Look()
    {
        if (HomeUIRoot.Instance == _home) return;
        _home = HomeUIRoot.Instance;
        _shown.Clear();
        _freeSince = null;
        IsArriving = _home != null;
        if (HomeUIRoot.PanelHome is not { } root) return;
        All.Add((diary.Now, []));
        root.onAnyPanelShow += Count;
        root.onAnyPanelHide += ForgetIfClosed;
        foreach (var panel in root.Panels) Count(panel);
    }

    public void NotePlayIsFree(HomeUIRoot home)
    {
        if (!home.IsReady) return;
        _freeSince ??= Time.RealNow;
        IsArriving = Time.RealNow < _freeSince + Calm;
    }

    /// <summary>A panel that shows again, because another over it has closed, is still one popup.</summary>
    private void Count(PanelController panel)
    {
        if (!IsArriving) return;
        _freeSince = null;
        if (_shown.Contains(panel)) return;
        _shown.Add(panel);
        var popups = All[^1].Popups;
        if (TutorialsManager.Instance is not { Running: true }) popups.Add(SeasonDiary.NameOf(panel));
        else if (!popups.Contains(PassLesson)) popups.Add(PassLesson);
    }

    /// <summary>One panel serves several popups in turn: both chests, for example.</summary>
    private void ForgetIfClosed(PanelController panel)
    {
        if (panel.ParentPanel?.Panels.Contains(panel) != true) _shown.Remove(panel);
    }
}
