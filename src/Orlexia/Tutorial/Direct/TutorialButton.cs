namespace Orlexia.Shared;

/// <summary>The area that takes the tap of a direct tutorial step.</summary>
public sealed class TutorialButton : Component, IPointerClick, INeedsRect
{
    private Action? _onClick;

    public void SetOnClick(Action? action) => _onClick = action;

    public void OnPointerClick(PointerEvent e)
    {
        IOptionalService<IAudioService>.Service?.PlaySoundClick();
        _onClick?.Invoke();
    }
}
