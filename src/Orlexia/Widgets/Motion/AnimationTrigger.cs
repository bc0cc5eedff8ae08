namespace Orlexia.Shared;

/// <summary>Plays the first clip of the animator on its object, and tells when the clip reaches its marked moment.</summary>
public sealed class AnimationTrigger : Component
{
    public event Action? OnTrigger;

    public void Play()
    {
        var animator = Get<Animator>()!;
        animator.Play(animator.Clips[0].Name);
    }

    /// <summary>The clip calls this by name.</summary>
    public void Trigger() => OnTrigger?.Invoke();
}
