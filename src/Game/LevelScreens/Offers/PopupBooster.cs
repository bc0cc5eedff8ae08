using LiveOps;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>Sells boosters in the middle of a level; one of them gets to work at once.</summary>
public sealed class PopupBooster : BuyPiecesPanel
{
    private IDs.Booster _boosterType;

    protected override int PriceOfOne => Prices.GetBoosterPrice(_boosterType);

    public static SceneObject Build() => Build(new PopupBooster());

    /// <summary>What it sells: said before it opens.</summary>
    public void SetBoosterType(IDs.Booster type)
    {
        _boosterType = type;
        this.LocalizeTitle(_picture.Show(type));
        ShowOffer();
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        if (!Data.IsEnoughCoins(CoinCost)) return;
        Data.DeductCoins(CoinCost, Constant.PLACEMENT_GROUP_INGAME, $"{Constant.PLACEMENT_BOOSTER}_{_boosterType}");
        Data.AddBooster(_boosterType, _buyAmountMultiplier,
            placement: Constant.PLACEMENT_COIN, placementBoosterGroup: Constant.PLACEMENT_GROUP_INGAME);
        Data.DeductBoosters(_boosterType, 1, Constant.PLACEMENT_GROUP_INGAME, Constant.PLACEMENT_GROUP_INGAME);
        Use();
    }

    protected override void OnWatchAdButtonClicked() => AdsManager.ShowRewardVideo(() =>
    {
        GameDirector.Instance.ReportAdReward($"{_boosterType}");
        Data.TrackBoosterChange(_boosterType, 1, Constant.PLACEMENT_ADS, Constant.PLACEMENT_GROUP_INGAME);
        Data.TrackBoosterChange(_boosterType, -1, Constant.PLACEMENT_ADS, Constant.PLACEMENT_GROUP_INGAME);
        Use();
    }, $"{_boosterType}");

    private void Use()
    {
        GameDirector.EventDispatcher.BoosterTriggered?.Invoke(_boosterType);
        Back();
    }
}
