namespace Orlexia.Shared;

/// <summary>A chest that is closed or open, and opens with an animation once that is switched on.</summary>
public sealed class UIRewardChest : Component
{
    public const string ANIM_OPEN = "Open";

    public Animator animator = null!;
    public CanvasGroup canvas = null!;
    public SceneObject close = null!;
    public SceneObject open = null!;

    /// <summary>True when open, false when closed, null while both or neither picture shows. Setting null throws.</summary>
    public bool? Status
    {
        get => open.ActiveSelf == close.ActiveSelf ? null : open.ActiveSelf;
        set
        {
            animator.Enabled = false;
            canvas.Alpha = 1;
            var isOpen = value ?? throw new ArgumentNullException(nameof(value));
            open.SetActive(isOpen);
            close.SetActive(!isOpen);
        }
    }

    public void PlayAnimIn() => animator.Enabled = true;

    public void OpenAnim()
    {
        if (animator.Enabled) animator.Play(ANIM_OPEN);
        else Status = true;
    }
}
