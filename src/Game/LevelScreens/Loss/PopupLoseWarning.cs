namespace Runtime.UI;

/// <summary>
/// Asks whether the player really wants to give the level up, and tells what that costs. It closes only through its callers.
/// </summary>
public sealed class PopupLoseWarning : QuitOrStayPanel
{
    private readonly LoseWarnings m_warnings = LoseWarnings.Build();
    private Action? m_onQuitCallback, m_onResumeCallback;

    public static SceneObject Build()
    {
        var popup = new PopupLoseWarning();
        return Build(popup, popup.m_warnings.Owner).Owner;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_warnings.Clear();
    }

    /// <summary>Sets the title and the actions of quitting and staying. Call it right after opening the popup.</summary>
    public void Init(int title, Action onQuitCallback, Action onResumeCallback)
    {
        this.LocalizeTitle(title);
        m_onQuitCallback = onQuitCallback;
        m_onResumeCallback = onResumeCallback;
        Lock(true);
        OnQuitButtonClicked();
    }

    protected override void OnResumeButtonClicked()
    {
        Lock(false);
        m_onResumeCallback?.Invoke();
    }

    protected override void BtnBack_Pressed() => OnQuitButtonClicked();

    /// <summary>The next warning, or the end.</summary>
    protected override void OnQuitButtonClicked() => m_warnings.Advance(() => Quit().Forget(ToString())).Forget(ToString());

    private async Task Quit()
    {
        await Frames.Until(() => !Transiting, Owner.DestroyToken); // until then nothing can take its place
        Lock(false);
        m_onQuitCallback?.Invoke();
    }
}
