/*
 * Spreads the rewards of the sold shop row over the parts of the popup. Refresh clears what the
 * last showing left, lets ShowReward switch on one part for each reward, and arranges the grid
 * last, when the active cards are known.
 */
namespace LiveOps.UI;

/// <summary>The popup of a special offer that sells one bundle: its coins on the picture, and everything else on small cards.</summary>
public sealed partial class PopupSpecialOffer : SingleOfferPopup
{
    public override void Refresh()
    {
        base.Refresh();
        // The base call has just read the row; without one, the cards stay as they were.
        if (m_shopItemConfig is not { } item) return;
        m_rewardBoosters.Free();
        m_coin.SetActive(false);
        m_infLive.SetActive(false);
        foreach (var reward in item.GetRewards()) ShowReward(reward);
        ArrangeRewards(sellsNoAds: item.RemovesAds());
    }

    private void ShowReward(RewardConfig reward)
    {
        switch (reward)
        {
            // Gets no card: ArrangeRewards learns of it through RemovesAds.
            case { type: IDs.RwType.r_NoAds }:
                break;
            case { type: IDs.RwType.r_InfDuration, id: IDs.inf_Live }:
                m_infLive.Init(reward);
                m_infLive.SetActive(true);
                break;
            case { type: IDs.RwType.r_Currency, id: IDs.c_Coin }:
                m_coin.SetActive(true);
                m_txtCoinValue.Text = $"{reward.value}";
                break;
            default:
                var view = m_rewardBoosters.Obtain(m_rewardsLayout.Owner);
                view.Init(reward);
                view.SetActive(true);
                break;
        }
    }
}
