namespace Engine;

/// <summary>A component that is advanced once a frame, after tweens and before late hooks.</summary>
internal interface IAnimated
{
    void Animate();
}
