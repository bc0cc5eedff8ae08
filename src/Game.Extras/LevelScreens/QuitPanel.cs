using LiveOps;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>
/// One of a chain of questions whether to quit. Each gives way to the next, and the last one takes a life and leads home.
/// </summary>
public sealed class QuitPanel : QuitOrStayPanel
{
    private readonly CurrencyLoseWarning _earnings = CurrencyLoseWarning.Build();
    private QuitPanel? _nextQuitPanel;

    /// <param name="title">The number of its question among the texts.</param>
    /// <param name="nextQuitPanel">None for the last of the chain.</param>
    public static QuitPanel Build(int title = LocalizationCommon.Quit_Level, QuitPanel? nextQuitPanel = null)
    {
        var panel = new QuitPanel { _nextQuitPanel = nextQuitPanel };
        return Build(panel, Ui.Box("Cost", 740, 470).With([panel._earnings])).LocalizeTitle(title);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        _earnings.AppearStatic().Forget(ToString());
    }

    protected override void OnResumeButtonClicked() => Back();

    protected override void OnQuitButtonClicked()
    {
        if (_nextQuitPanel != null)
        {
            PanelRoot.PushOuterPanel(typeof(MainScreen), _nextQuitPanel, PushMode.Replacement);
            return;
        }
        LevelLoss.TakeLife(surrendered: true, reportsDifficulty: false);
        Back();
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.ReturnHome);
    }
}
