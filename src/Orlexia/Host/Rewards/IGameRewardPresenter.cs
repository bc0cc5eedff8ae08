namespace Orlexia.Shared;

/// <summary>Shows rewards that were granted already, so that a module can pay first and celebrate later.</summary>
public interface IGameRewardPresenter
{
    void ShowRewardPopup(IReadOnlyList<IGameRewardData> rewards);
    /// <summary>Lets the rewards fly from this place into their counters.</summary>
    void FlyRewards(IReadOnlyList<IGameRewardData> rewards, Transform from);
}
