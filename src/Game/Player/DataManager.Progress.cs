namespace LiveOps.Data;

public sealed partial class DataManager
{
    public bool IsRemoveAds => PlayerData.noAds;
    public void SetUpHasBoughtRemoveAds() => PlayerModel.SetUpHasBoughtRemoveAds();

    public void AddStars(int amount)
    {
        if (amount < 1) return;
        PlayerModel.CurrentStars += amount;
        Transitioned.StarsEarnedInLastPlaySession += amount;
    }

    public void AddCollectionPoints(int amount) => QuestsModel.AddCollectionItem(amount);

    public void AddWinStreakPoint()
    {
        if (IsWinStreakActive) Change(ref PlayerData.winStreak, PlayerData.winStreak + 1);
    }

    public void ResetWinStreakPoint()
    {
        if (Change(ref PlayerData.winStreak, 0)) SaveThisFrame();
    }

    /// <summary>Written in this frame: a game that is killed right after the free continue must not offer it again.</summary>
    public void AddReviveCount()
    {
        PlayerData.reviveCount++;
        SaveThisFrame();
    }

    public void ApplyRateUsGood() => Change(ref PlayerData.rated, true);

    public void SetUpHasCompletedTutorial(LiveOpsFeature feature) => Remember(PlayerData.hasDoneTutorials, feature);
    public void SetUpHasCompletedBoosterTutorial(IDs.Booster booster) => Remember(PlayerData.hasDoneBoosterTutorials, booster);

    /// <summary>Counts what was paid for a product that the shop sells.</summary>
    public void AddIAPRevenue(string productId)
    {
        if (DataConfigCollection.Instance.GetShopItem(productId) is { price: > 0 } item)
            Change(ref PlayerData.totalIAPRevenue, PlayerData.totalIAPRevenue + item.price);
    }

    /// <summary>Sets a saved value and requests a delayed save. True if the value changed.</summary>
    internal bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        Save(now: false);
        return true;
    }

    private void Remember<T>(List<T> done, T what)
    {
        if (done.Contains(what)) return;
        done.Add(what);
        Save(now: false);
    }
}
