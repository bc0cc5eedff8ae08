namespace Runtime.UI;

/// <summary>Shows what giving a level up costs, and lets the player quit or stay.</summary>
public abstract class QuitOrStayPanel : AnimatedPanelController
{
    private readonly SimpleTextButton _quitButton = Theme.Button("", ButtonColor.Red, 372, 146).Named("Quit")
        .Localize(LocalizationCommon.Quit);
    private readonly SimpleTextButton _resumeButton = Theme.Button("", ButtonColor.Green, 372, 146)
        .Named("Resume").Localize(LocalizationCommon.stay);

    protected abstract void OnQuitButtonClicked();
    protected abstract void OnResumeButtonClicked();

    protected override void OnBackKey() => _resumeButton.Click();

    protected static T Build<T>(T popup, SceneObject cost) where T : QuitOrStayPanel
    {
        Theme.Popup(popup, "", 900, 940, [
            cost.Top(170).Follows(2),
            Ui.Row("Buttons", 20).Bottom(110).Follows(3).With([popup._quitButton, popup._resumeButton]),
        ]);
        popup.btnBack!.SetActive(false); // a cross would not say which of the two it means
        return popup.WithBear("sad");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _quitButton.Clicked += OnQuitButtonClicked;
        _resumeButton.Clicked += OnResumeButtonClicked;
    }
}
