namespace Workbench;

/// <summary>How the games of a trial went.</summary>
/// <param name="Won">Games in a hundred.</param>
/// <param name="Seconds">Length of a won game, on average.</param>
/// <param name="Tray">The most items that waited in the tray, on average.</param>
/// <param name="Stuck">Games that were neither won nor lost. Any is a fault.</param>
internal sealed record TrialResult(float Won, float Seconds, float Tray, int Stuck);
