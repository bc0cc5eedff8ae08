namespace Workbench;

/// <summary>How the games of a trial went.</summary>
/// <param name="Won">Games in a hundred.</param>
/// <param name="Seconds">Length of a won game, on average.</param>
/// <param name="Tray">The most items that waited in the tray, on average.</param>
/// <param name="Stuck">Games that were neither won nor lost. Any is a fault.</param>
/// <param name="Parked">Foods that went to the tray, on average.</param>
/// <param name="Lessons">Games in a hundred in which the mechanic that enters with the level had a say.</param>
/// <param name="Early">Games in a hundred that were lost with the first few foods.</param>
internal sealed record TrialResult(
    float Won, float Seconds, float Tray = 0, int Stuck = 0, float Parked = 0, float Lessons = 0, float Early = 0);
