/*
 * Holds a TimeStop from the moment the popup is about to show until it is disabled, and offers
 * settings, resume and home in between. Resume just goes back. Home first puts a warning in front
 * of the player, and only its confirmation reaches QuitLevel, which books the loss and then sends
 * the player home.
 */
namespace Runtime.UI;

/// <summary>Stops the game while it is open. From here the player also leaves the level, which counts as lost then.</summary>
public sealed class PopupPause : AnimatedPanelController
{
    private readonly SimpleTextButton _resumeButton = Theme.Button("", width: 620, height: 170).Named("Resume")
        .Localize(LocalizationCommon.Resume);
    private readonly SimpleTextButton _homeButton = Theme.Button("", ButtonColor.Red, 620, 150, before: "icon-home")
        .Named("Home").Localize(LocalizationCommon.Home);
    private readonly SimpleTextButton m_btnLevelEditor = Theme.Button("LEVEL EDITOR", ButtonColor.Violet, 520, 120).Named("Editor");
    /// <summary>
    /// Held only while the popup is open; null means that this popup isn't stopping time.
    /// </summary>
    [NotCopied] private TimeStop? _timeStop;

    public static SceneObject Build()
    {
        var popup = new PopupPause();
        return Theme.Popup(popup, "", 900, 860, [
            SettingSwitches.Build().Top(160).Follows(2),
            Ui.Box("Tester", 200, 60).Bottom(46).With([new TesterDoor(), new Image { Visible = false }]),
            Ui.Column("Buttons", 28).Bottom(110).Follows(3).With([popup._resumeButton, popup._homeButton]),
            popup.m_btnLevelEditor.Bottom(-150),
        ]).LocalizeTitle(LocalizationCommon.Pause).Owner.With([LiveOps.UI.RaceBottomUI.Build()]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _resumeButton.Clicked += OnResumeButtonClicked;
        _homeButton.Clicked += OnHomeButtonClicked;
        m_btnLevelEditor.Clicked += static () => GameDirector.Current?.SetActiveLevelEditor(true);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Checked at each enabling, so a change of either condition shows the next time the popup
        // opens. Both have to hold.
        m_btnLevelEditor.SetActive(DeveloperTools.IsOpen && DataManager.Instance.EnabledMapEditor);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // An existing stop is kept: a second one would overwrite the first, which could then no
        // longer be disposed from here.
        _timeStop ??= new();
    }

    /// <summary>Lets time go on, also when the scene ends with the popup open.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _timeStop?.Dispose();
        // Cleared so that the next showing creates a new stop instead of keeping the disposed one.
        _timeStop = null;
    }

    private void OnResumeButtonClicked() => Back();

    private void OnHomeButtonClicked()
    {
        // The warning gets two actions, leaving the level and its own Back. If Replace returns
        // null, nothing happens and the level isn't lost.
        if (MainScreen.Replace<PopupLoseWarning>() is { } warning)
            warning.Init(LocalizationCommon.Quit_Level, () => QuitLevel(warning), warning.Back);
    }

    private static void QuitLevel(PanelController popup)
    {
        // The loss is booked before the game is told to return home, so it is already recorded
        // when the listeners of that action run.
        LevelLoss.Book(surrendered: true);
        popup.Back();
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.ReturnHome);
    }
}
