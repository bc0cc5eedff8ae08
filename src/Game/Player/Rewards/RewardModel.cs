using Runtime.Extensions;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>Gives rewards, those of the calendar, of the chests and of the shop among them.</summary>
public sealed partial class RewardModel : JObjectModel<RewardData>, IRewardModel
{
    [Inject] private IPlayerModelInventory m_playerInventory = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private ISessionModel m_sessionModel = null!;
    [Inject] private IStoreModel m_storeModel = null!;
    [Inject] private IEndlessSaleModel m_endlessSaleModel = null!;

    private static DataManager Manager => DataManager.Instance;
    private static RemoteConfigCollection Remote => Manager.RemoteConfig;

    public RewardConfig[] ClaimRewards(string pPlacement, string group_placement, params RewardConfig[] rewards)
    {
        var drawn = new List<RewardConfig>();
        foreach (var reward in rewards)
            if (reward.type == IDs.RwType.r_RandomBooster) DrawBoosters((int)reward.value, drawn, pPlacement, group_placement);
            else Give(reward, pPlacement, group_placement);
        RewardConfig[] given = drawn.Count == 0 ? rewards : [.. rewards.Where(static r => r.type != IDs.RwType.r_RandomBooster), .. drawn];
        DispatchEvent(new ClaimRewardsEvent(given));
        return given;
    }

    private void DrawBoosters(int count, List<RewardConfig> drawn, string placement, string group)
    {
        for (; count > 0; count--)
        {
            var booster = Enum.GetValues<IDs.Booster>().GetRandomFromArray();
            if (drawn.Find(r => r.id == (int)booster) is { } again) again.value++;
            else drawn.Add(new(IDs.RwType.r_Booster, (int)booster, 1));
            m_playerInventory.AddBooster(booster, 1, pPlacement: placement, pGroupPlacement: group);
        }
    }

    private void Give(RewardConfig reward, string placement, string group)
    {
        var amount = (int)reward.value;
        switch (reward.type)
        {
            case IDs.RwType.r_Currency:
                m_playerInventory.AddCurrency((IDs.Currency)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_Booster:
                m_playerInventory.AddBooster((IDs.Booster)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_PowerUp:
                m_playerInventory.AddPowerUp((IDs.PowerUp)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_InfDuration:
                m_playerInventory.AddInfDuration((IDs.InfDuration)reward.id,
                (int)MathF.Round(reward.value), placement); break;
            case IDs.RwType.r_NoAds: m_playerInventory.SetUpHasBoughtRemoveAds(); break;
            case IDs.RwType.r_Avatar: m_playerInventory.UnlockAvatar(reward.id, TimedItem.Never); break;
            case IDs.RwType.r_AvatarFrame: m_playerInventory.UnlockAvatarFrame(reward.id, TimedItem.Never); break;
                // More lives come with the battle pass, which also takes them back.
        }
    }
}
