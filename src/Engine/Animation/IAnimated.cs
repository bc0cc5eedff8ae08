namespace Engine;

/// <summary>A component that moves by itself once a frame, after tweens and before late hooks.</summary>
internal interface IAnimated
{
    void Animate();
}
