/*
 * Appends the blitz's warning to the list that the caller passes.
 */
namespace Runtime.UI;

internal sealed partial class LoseWarnings
{
    static partial void AddBlitzWarning(List<LoseWarning> elements) => elements.Add(BlitzLoseWarning.Build());
}
