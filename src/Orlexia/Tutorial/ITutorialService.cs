namespace Orlexia.Shared;

/// <summary>Lays a tutorial over a module's screen: show it, set up one step after the other, hide it.</summary>
public interface ITutorialService
{
    /// <summary>Completes when the overlay stands, or with an error in the log when it cannot be loaded. Throws after 10 seconds.</summary>
    Task ShowPopupTutorial();
    Task ShowPopupTutorial(TutorialSpriteOverrideConfig? config);
    void HidePopupTutorial();
    /// <summary>Replaces the step that is shown.</summary>
    void SetupPopupTutorial(TutorialData data);
    void TemporaryHidePopup(bool isHide);
    /// <summary>Null without an overlay.</summary>
    Tween? DOTemporaryHidePopup(bool isHide, float duration);
    Task FadeDimBackground(bool pFadeOut, float pDuration);
    /// <summary>True while the overlay is on the screen. A service that cannot tell says so always, and its lessons are played.</summary>
    bool IsShowing => true;
}
