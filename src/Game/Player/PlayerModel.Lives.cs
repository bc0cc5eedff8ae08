using Runtime.Manager;

namespace LiveOps.Data;

// Lives grow back one by one and unlimited use runs down, second by second, also while the game is closed.
public sealed partial class PlayerModel
{
    private float m_elapsedTime;

    /// <summary>Seconds in which a life grows back.</summary>
    private static int LiveCooldown => Manager.RemoteConfig.balancing_config.value.liveCooldownTime;

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime <= 1) return;
        m_elapsedTime--; // a long frame is caught up in the next ones
        if (data.liveRegenTime > 0 && --data.liveRegenTime == 0) GrowBack(1, "_regen");
        if (data.liveRegenTime < 1 && data.live < data.MaxLive) data.liveRegenTime = LiveCooldown;
        RunDown(1);
    }

    private void ProcessOfflineRegen(int offlineSeconds)
    {
        if (data.live < data.MaxLive) GrowLives(offlineSeconds);
        else data.liveRegenTime = 0;
        RunDown(offlineSeconds);
        DynamicDifficultyManager.ApplyPlayerRatingDeviationDecay(offlineSeconds);
    }

    private void GrowLives(int seconds)
    {
        if (LiveCooldown < 1) return;
        data.liveRegenTime -= seconds;
        if (data.liveRegenTime > 0) return;
        var (more, rest) = Math.DivRem(-data.liveRegenTime, LiveCooldown);
        data.liveRegenTime = LiveCooldown - rest;
        GrowBack(1 + more, "ads");
    }

    private void GrowBack(int lives, string placement)
    {
        var before = data.live;
        Manager.AddLives(lives, Constant.PLACEMENT_GROUP_HOME, placement);
        if (data.live > before) DispatchEvent(new LivesGrewBackEvent(data.live - before));
    }

    private void RunDown(int seconds)
    {
        foreach (var duration in data.infDurations)
        {
            if (duration.v == 0) continue;
            duration.v = Math.Max(0, duration.v - seconds);
            if (duration.v == 0 && duration.k == IDs.InfDuration.inf_Live) RaiseLivesChanged("");
        }
    }

    /// <summary>Raises the most lives that the player can have, and gives that many. Each giver has one raise.</summary>
    public void AddLiveModifier(string id, int value, string placement, int duration)
    {
        if (value == 0) return;
        data.liveModifiers.RemoveAll(m => m.id == id);
        data.liveModifiers.Add(new()
        {
            id = id,
            value = value,
            endTime = duration < 1 ? TimedItem.Never : Vantle.TimeHelper.GetNowTimestamp(false) + duration,
        });
        SetCurrency(IDs.Currency.c_Live, data.live + value, placement);
    }

    public void RemoveLiveModifier(string id)
    {
        if (data.liveModifiers.RemoveAll(m => m.id == id) > 0) SetCurrency(IDs.Currency.c_Live, data.live, "max_live_modifier_removed");
    }
}
