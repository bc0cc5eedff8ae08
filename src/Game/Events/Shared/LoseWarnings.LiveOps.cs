/*
 * Puts the events' warning into the list through a partial method.
 */
namespace Runtime.UI;

internal sealed partial class LoseWarnings
{
    static partial void AddLiveOpsWarning(List<LoseWarning> elements) => elements.Add(LiveOpsLoseWarning.Build());
}
