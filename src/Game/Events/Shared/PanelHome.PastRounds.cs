namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Pays what was won in rounds that are over, and names their events. The battle pass pays with its own popup.</summary>
    private void PayForPastRounds()
    {
        var past = SaveDataCollection.pastRounds;
        var events = past.data.owed.Where(static owed => IsDue(owed.feature))
            .Select(static owed => HomeFeatures.Find(owed.feature)?.Title).OfType<string>().Distinct().ToArray();
        var rewards = past.Pay(IsDue);
        if (rewards.Length > 0) ShowPopupReward(rewards, pOccasion: string.Join(", ", events));

        static bool IsDue(LiveOpsFeature feature) => feature != LiveOpsFeature.BattlePass;
    }
}
