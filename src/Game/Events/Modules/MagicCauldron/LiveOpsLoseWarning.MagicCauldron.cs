/*
 * Sets the warning passed by reference to a newly built cauldron warning.
 */
namespace Runtime.UI;

public sealed partial class LiveOpsLoseWarning
{
    static partial void BuildMagicCauldronWarning(ref LoseWarning? warning) => warning = LoseWarningMagicCauldron.Build();
}
