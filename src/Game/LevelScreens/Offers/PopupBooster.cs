using LiveOps;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>Sells boosters in the middle of a level; one of them gets to work at once.</summary>
public sealed class PopupBooster : BuyWithCoinPanel
{
    private const int UsualVideoLevel = 1;

    private readonly BoosterPicture _picture = BoosterPicture.Build(named: false);
    private readonly ImageWithTextLabel _boosterAmountText = Theme.Badge("", 120);
    private IDs.Booster _boosterType;
    private int _buyAmountMultiplier = 1;

    /// <summary>Only segmented players get more than one, at another price.</summary>
    protected override int CoinCost => Prices.GetBoosterPrice(_boosterType) * (Data.PlayerModel.IsUserSegmented ? Math.Max(1, Data.UserSegmentConfig.booster_price_rate) : 1);

    public static SceneObject Build()
    {
        var popup = new PopupBooster();
        return Theme.Popup(popup, "", 900, 880, [
            Ui.Picture("light-pool", 760, 520).Top(90),
            popup._picture.Top(140).Follows(2),
            popup._boosterAmountText.Top(150).Shift(180, 0),
            popup.PayRow().Bottom(110).Follows(3),
        ]).WithBear("happy").Owner;
    }

    /// <summary>What it sells: said before it opens.</summary>
    public void SetBoosterType(IDs.Booster type)
    {
        _boosterType = type;
        this.LocalizeTitle(_picture.Show(type));
        var segment = Data.PlayerModel.IsUserSegmented ? Data.UserSegmentConfig : null;
        _buyAmountMultiplier = Math.Max(1, segment?.booster_purchase_amount ?? 1);
        _boosterAmountText.label.Text = $"x{_buyAmountMultiplier}";
        _watchAdsButton.Label!.Text = _buyAmountMultiplier > 1 ? "X1" : LocalizationCommon.Get(LocalizationCommon.Free);
        _watchAdsButton.Owner.SetActive(Data.CurrentLevel >= (segment?.reward_booster_lv ?? UsualVideoLevel));
        ShowPrice();
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        if (!Data.IsEnoughCoins(CoinCost)) return;
        Data.DeductCoins(CoinCost, Constant.PLACEMENT_GROUP_INGAME, $"{Constant.PLACEMENT_BOOSTER}_{_boosterType}");
        Data.AddBooster(_boosterType, _buyAmountMultiplier, Constant.PLACEMENT_COIN, Constant.PLACEMENT_GROUP_INGAME);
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
