namespace Runtime.Gameplay;

/// <summary>How a row of things is spaced and comes in at the start of a level.</summary>
public interface IGameplayLayout
{
    Sequence SetSpaceAndRepositionSmooth(float newSpaceX);
    Task SetSpaceAndPlayStartLevelAnimation(float newSpaceX, CancellationToken token);
    Sequence RepositionSmooth();
}
