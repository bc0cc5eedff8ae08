using LiveOps.Config;
using LiveOps.Data;

namespace LiveOps.UI;

// Each counter remembers the balance that it is already on its way to: asking twice flies nothing twice. Each of these
// tells whether something flies. Without a source it comes from the middle of the screen.
public sealed partial class TweenFXManager
{
    private const int MostCoins = 10;

    private static PlayerModel Player => DataManager.Instance.PlayerModel;

    public bool TweenCoin(Transform? from = null)
    {
        if (!FindGain(_coinView, Player.GetCurrency(IDs.Currency.c_Coin), out var gain)) return false;
        var count = Math.Min(MostCoins, gain);
        var (share, remainder) = Math.DivRem(gain, count);
        QueueTweenItem(new(from ?? Transform, _coinView.ImgIcon.Rect, Icon(IDs.RwType.r_Currency, IDs.c_Coin), count, $"x{gain}")
        {
            onFinished = i => Land(_coinView, i < count - 1 ? share : share + remainder, SfxIDs.Sfx.sfx_coin),
        });
        return true;
    }

    public bool TweenLive(Transform? from = null)
    {
        if (!FindGain(_liveView, Player.GetCurrency(IDs.Currency.c_Live), out var gain)) return false;
        QueueTweenItem(new(from ?? Transform, _liveView.ImgIcon.Rect, Icon(IDs.RwType.r_Currency, IDs.c_Live), gain, $"x{gain}")
        {
            onFinished = _ => Land(_liveView, 1, SfxIDs.Sfx.sfx_tap_item),
        });
        return true;
    }

    /// <param name="from">Where it comes from.</param>
    /// <param name="seconds">Time that was just given; 0 only brings the counter up to date.</param>
    public bool TweenInfLive(Transform? from, int seconds)
    {
        var left = (int)DataManager.Instance.InfLiveTime;
        if (seconds <= 0 || left <= Math.Max(_liveView.ProcessingInfLiveDuration, _liveView.CurInfLiveDuration))
        {
            _liveView.ProcessingInfLiveDuration = 0;
            _liveView.SetInfDuration(left);
            return false;
        }
        _liveView.ProcessingInfLiveDuration = left;
        QueueTweenItem(new(from ?? Transform, _liveView.ImgIcon.Rect, Icon(IDs.RwType.r_InfDuration, IDs.inf_Live), 1, TimeHelper.FormatDHMs(seconds, 1))
        {
            settings = TweenItemSettings.One,
            onFinished = _ =>
            {
                _liveView.ProcessingInfLiveDuration = 0;
                _liveView.SetInfDuration((int)DataManager.Instance.InfLiveTime);
                ReachTarget(_liveView.ImgIcon.Rect, SfxIDs.Sfx.sfx_tap_item);
            },
        });
        return true;
    }

    /// <summary>Boosters and power-ups have no counter here: they go into the play button.</summary>
    private bool TweenInventory(RewardConfig reward, Transform from)
    {
        QueueTweenItem(new(from, _playButton, AssetsCollection.Instance.GetRewardIcon(reward)!, 1, reward.GetRewardStrValue())
        {
            settings = TweenItemSettings.One,
            onFinished = _ => ReachTarget(_playButton, SfxIDs.Sfx.sfx_tap_item),
        });
        return true;
    }

    private static bool FindGain(CurrencyView counter, int balance, out int gain)
    {
        gain = balance - (counter.ProcessingValue > 0 ? counter.ProcessingValue : counter.CurrentValue);
        if (gain > 0) counter.ProcessingValue = balance;
        else if (gain < 0) counter.RefreshNow();
        return gain > 0;
    }

    private void Land(CurrencyView counter, int value, SfxIDs.Sfx sound)
    {
        counter.AddValue(value);
        ReachTarget(counter.ImgIcon.Rect, sound);
    }

    private static Sprite Icon(IDs.RwType type, int id) => AssetsCollection.Instance.GetRewardIcon(type, id)!;
}
