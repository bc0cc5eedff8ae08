namespace Pexa;

/// <summary>Whether an ad covers the game.</summary>
public interface IAdFullScreenShowingState
{
    bool IsShowing { get; }
}
