using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Pays what was won in rounds that are over. The battle pass pays with its own popup.</summary>
    private void PayForPastRounds()
    {
        var rewards = SaveDataCollection.pastRounds.Pay(static feature => feature != LiveOpsFeature.BattlePass);
        if (rewards.Length > 0) ShowPopupReward(rewards);
    }
}
