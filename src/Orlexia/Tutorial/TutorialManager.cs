namespace Orlexia.Shared;

/// <summary>Loads the tutorial overlay, shows it through the host, and passes the steps on to it.</summary>
public sealed partial class TutorialManager : Component, ITutorialService
{
    private const float EnterTimeout = 10;

    private readonly TemplateKeyReference<PopupTutorial> _tutorialPopupTemplate = new(nameof(PopupTutorial));
    private PopupTutorial? _popupTutorial;
    private TutorialSpriteOverrideConfig? _sessionOverrideConfig;

    public bool IsShowing => _popupTutorial.IsAlive() && _popupTutorial.IsShowing;

    private bool _hasSessionOverride => _sessionOverrideConfig != null;

    public async Task ShowPopupTutorial()
    {
        if (IsShowing) return;
        try
        {
            await _tutorialPopupTemplate.LoadAsync();
        }
        catch (Exception error)
        {
            Log.Error("[Orlex] Failed to load template for tutorial: " + error.Message);
        }
        if (!_tutorialPopupTemplate.IsLoaded)
        {
            Log.Error("[Orlex] _tutorialPopupTemplate Null");
            return;
        }
        var popup = _tutorialPopupTemplate.Instantiate(defaultActive: false);
        _popupTutorial = popup;
        await IRequiredService<IPopupContainer>.Service.SetPopup(popup);
        if (!await Frames.UntilOrTimeout(() => !popup.IsAlive() || popup.PopupPhase > EPopupPhase.StartEnter, EnterTimeout))
            throw new TimeoutException("The tutorial overlay did not appear");
        popup.ApplySpriteOverrides(_sessionOverrideConfig);
    }

    public Task ShowPopupTutorial(TutorialSpriteOverrideConfig? config)
    {
        if (config != null)
        {
            ApplySpriteOverrides(config);
            _sessionOverrideConfig = config;
        }
        return ShowPopupTutorial();
    }

    public void HidePopupTutorial()
    {
        if (_popupTutorial.IsAlive())
        {
            _popupTutorial.SetLocked(false);
            _popupTutorial.ClosePopup();
        }
        _popupTutorial = null;
        if (_hasSessionOverride) RestoreDefaultSprites();
        _sessionOverrideConfig = null;
    }

    public void SetupPopupTutorial(TutorialData data) => CheckPopupTutorial()?.Setup(data);

    public void TemporaryHidePopup(bool isHide) => CheckPopupTutorial()?.TemporaryHide(isHide);

    public Tween? DOTemporaryHidePopup(bool isHide, float duration) => CheckPopupTutorial()?.DOTemporaryHide(isHide, duration);

    public Task FadeDimBackground(bool pFadeOut, float pDuration) =>
        CheckPopupTutorial()?.FadeDimBackground(pFadeOut, pDuration) ?? Task.CompletedTask;

    private PopupTutorial? CheckPopupTutorial()
    {
        if (!_popupTutorial.IsAlive()) _popupTutorial = IRequiredService<IPopupContainer>.Service.GetPopup<PopupTutorial>();
        return _popupTutorial;
    }
}
