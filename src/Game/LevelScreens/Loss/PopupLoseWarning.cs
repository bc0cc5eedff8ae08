using LiveOps;

namespace Runtime.UI;

/// <summary>Asks whether the player really wants to give the level up, and tells what that costs. It closes only through its callers.</summary>
public sealed class PopupLoseWarning : AnimatedPanelController
{
    private readonly LoseWarnings _warnings = LoseWarnings.Build();
    private readonly SimpleTextButton _quitButton = Theme.Button("", ButtonColor.Red, 372, 146).Named("Quit").Localize(LocalizationCommon.Quit);
    private readonly SimpleTextButton _resumeButton = Theme.Button("", ButtonColor.Green, 372, 146).Named("Resume").Localize(LocalizationCommon.stay);
    private Action? m_onQuitCallback, m_onResumeCallback;

    public static SceneObject Build()
    {
        var popup = new PopupLoseWarning();
        Theme.Popup(popup, "", 900, 960, [
            popup._warnings.Top(170).Follows(2),
            Ui.Row("Buttons", 20).Bottom(110).Follows(3).With([popup._quitButton, popup._resumeButton]),
        ]);
        popup.btnBack!.SetActive(false);
        return popup.WithBear("sad").Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _quitButton.Clicked += BtnBack_Pressed;
        _resumeButton.Clicked += () =>
        {
            Lock(false);
            m_onResumeCallback?.Invoke();
        };
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        _warnings.Clear();
    }

    /// <summary>Right after it was opened: what it asks, what giving up does, and what staying does.</summary>
    public void Init(int title, Action onQuitCallback, Action onResumeCallback)
    {
        this.LocalizeTitle(title);
        (m_onQuitCallback, m_onResumeCallback) = (onQuitCallback, onResumeCallback);
        Lock(true);
        BtnBack_Pressed();
    }

    /// <summary>The next warning, or the end.</summary>
    protected override void BtnBack_Pressed() => _warnings.Advance(() => Quit().Forget(ToString())).Forget(ToString());

    private async Task Quit()
    {
        await Frames.Until(() => !Transiting, Owner.DestroyToken); // until then nothing can take its place
        Lock(false);
        m_onQuitCallback?.Invoke();
    }
}
