namespace LiveOps.UI;

/// <summary>
/// Pays at home what was won in rounds of events that are over: at the arrival, or as soon as the player is there when a round ends during
/// the visit. Else unlimited lives would run out unseen.
/// </summary>
internal sealed class PastRoundPrizes(PanelHome home)
{
    private (Vector2 Position, bool IsDown) _pointer;
    private bool _wasOwing;

    /// <summary>The player has moved or pressed something since a prize is owed.</summary>
    private bool _isPlayerThere;

    private static bool IsOwing => PanelHome.SaveDataCollection.pastRounds.data.owed.Exists(static owed => IsDue(owed.feature));

    /// <summary>Those who know the battle pass get its rewards with its own popup.</summary>
    private static bool IsDue(LiveOpsFeature feature) =>
        feature != LiveOpsFeature.BattlePass || !PanelHome.SaveDataCollection.battlePass.IsKnown;

    /// <summary>
    /// Looks for the player. A press on something of the round that has just ended is answered by the prize. A later one first does what it
    /// was meant for.
    /// </summary>
    public void OnFrame()
    {
        var isNews = !_wasOwing;
        _wasOwing = IsOwing;
        var pointer = (Input.PointerPosition, Input.PointerIsDown);
        var isActive = pointer != _pointer || Input.PointerWentDown || Input.AnyKeyWentDown;
        _pointer = pointer;
        var isSign = Input.PointerIsDown ? isNews : isActive;
        _isPlayerThere = _wasOwing && (_isPlayerThere || (isSign && Application.IsFocused));
    }

    /// <summary>Pays for rounds that were over only after the arrival. False when nothing was paid.</summary>
    public bool PayDuringVisit() =>
        _isPlayerThere && HomeUIRoot.Instance is { IsReady: true } && !PanelHome.IsChainRunning && Pay();

    /// <summary>Pays, and shows the rewards with the names of their events. False when nothing is owed.</summary>
    public bool Pay()
    {
        var past = PanelHome.SaveDataCollection.pastRounds;
        if (!IsOwing) return false;
        var events = past.data.owed.Where(static owed => IsDue(owed.feature))
            .Select(static owed => TitleOf(owed.feature)).OfType<string>().Distinct().ToArray();
        var rewards = past.Pay(IsDue);
        if (rewards.Length > 0) home.ShowPopupReward(rewards, pOccasion: string.Join(", ", events));
        return rewards.Length > 0;
    }

    private static string? TitleOf(LiveOpsFeature feature) => feature == LiveOpsFeature.Leaderboard
        ? LocalizationLiveOps.Get(LocalizationLiveOps.weekly_contest)
        : HomeFeatures.Find(feature)?.Title;
}
