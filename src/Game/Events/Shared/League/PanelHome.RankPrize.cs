using System.Diagnostics.CodeAnalysis;

namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Closes all panels, so that a rank's prize is shown alone. Returns false, and closes nothing, without a prize.</summary>
    internal bool MakeRoomForRankPrize(int rank, [NotNullWhen(true)] RewardConfig[]? rewards)
    {
        if (rewards is not { Length: > 0 }) return false;
        Log.Info("ChestType: " + rank);
        PopAllPanels();
        return true;
    }
}
