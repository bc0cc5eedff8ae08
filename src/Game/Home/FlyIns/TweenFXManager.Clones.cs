using static LiveOps.IDs;

namespace LiveOps.UI;

// Effects for granted rewards that stand on the screen already: a copy of their picture moves in place of icons.
public sealed partial class TweenFXManager
{
    private const float BurstGap = .2f;

    private readonly List<TweenItemOnWayPoints> m_itemOnWayPoints = [];
    private readonly TweenItemFloatUp m_floatUpItemTemplate = TweenItemFloatUp.Build();
    private readonly List<TweenItemFloatUp> m_itemFloatUps = [];
    private readonly TweenSimpleItem m_simpleTweenItemTemplate = TweenSimpleItem.Build();
    private readonly List<TweenSimpleItem> m_tweenSimpleItems = [];

    /// <summary>Covers the whole screen; it stands beside this manager's object, below the flights.</summary>
    public PopupTweenReward m_popupTweenReward { get; } = PopupTweenReward.Build();

    /// <summary>Presents one reward and sends it to its counter. Without a place to land, the completion is called at once.</summary>
    public void ShowPopupTweenReward(RewardConfig pRewardCfg, SceneObject pOriginal, Action? pOnCompleted, bool pCanX2, string pAdPlacement)
    {
        var target = TargetOf(pRewardCfg) ?? (pRewardCfg.type == RwType.r_Currency ? null : InventoryModule.GetPlayButton());
        if (target == null)
        {
            pOnCompleted?.Invoke();
            return;
        }
        m_popupTweenReward.Init(pRewardCfg, pOriginal, target, Land, pCanX2, pAdPlacement);

        void Land()
        {
            Credit(pRewardCfg);
            if (m_popupTweenReward.WasDoubled) Credit(pRewardCfg);
            AudioPlayer.Instance.PlaySFX(SoundOf(pRewardCfg));
            HomeUIRoot.PanelHome?.PushPanelInQueue();
            pOnCompleted?.Invoke();
        }
    }

    /// <summary>A copy of the reward's picture travels to its counter. Without a place to land, the completion is called at once.</summary>
    public void CloneAndTweenRewardOnWayPoint(SceneObject pOriginal, Transform pMoveFrom, RewardConfig pRw, Action? pOnCompleted)
    {
        var target = TargetOf(pRw);
        FadeInAndOutDimmerOverlay(.5f);
        if (target == null && pRw.type != RwType.r_NoAds)
        {
            pOnCompleted?.Invoke();
            return;
        }
        if (target == null) CloneAndTweenItemFloatUp(pOriginal, pMoveFrom, null, Land);
        else CloneAndTweenItemOnWayPoint(pOriginal, pMoveFrom, target, Land);
        m_countSecondaryTweenItems++;

        void Land()
        {
            m_countSecondaryTweenItems--;
            Credit(pRw);
            pOnCompleted?.Invoke();
            ReachTarget(target, SoundOf(pRw));
        }
    }

    public void CloneAndTweenItemOnWayPoint(SceneObject pOriginal, Transform pMoveFrom, UiRect pMoveTo, Action? pOnCompleted)
    {
        var mover = m_itemOnWayPoints.Obtain(Owner);
        mover.Init(pOriginal, pMoveFrom, pOnCompleted);
        mover.wayPoints[1] = mover.wayPoints[1] with { target = pMoveTo };
        mover.SetActive(true);
    }

    /// <summary>A copy of the picture rises and fades where it stands. The counters show the rewards at once.</summary>
    public void CloneAndTweenItemFloatUp(SceneObject pOriginal, Transform pMoveFrom, RewardConfig[]? rws, Action? pOnCompleted = null)
    {
        foreach (var reward in rws ?? [])
        {
            Credit(reward);
            if (reward.type == RwType.r_Currency) EventDispatcher.Raise(new RefreshCurrencyViewEvent([(Currency)reward.id]));
        }
        var item = m_itemFloatUps.Obtain(m_floatUpItemTemplate, Owner);
        item.Init(pOriginal, pMoveFrom, pOnCompleted);
        item.SetActive(true);
        PlayBurst(pMoveFrom);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
    }

    /// <summary>Small pictures of the rewards fan out of a place, one after another, and fade after a while. No counter changes.</summary>
    /// <param name="rewards">What to show.</param>
    /// <param name="pFromTarget">They are drawn beside this, and start at it.</param>
    /// <param name="customPosition">Another start, in world space.</param>
    public void TweenSimpleRewards(RewardConfig[] rewards, Transform pFromTarget, Vector2 customPosition = default)
    {
        var start = customPosition.LengthSquared() < 1e-10f ? pFromTarget.Position.XY() : customPosition;
        var step = 45 - (3 * rewards.Length - 3);
        for (var i = 0; i < rewards.Length; i++)
        {
            var reward = rewards[i];
            var angle = float.DegreesToRadians(step * (i - (rewards.Length - 1) / 2f));
            if (i == 0) Pop();
            else After(BurstGap * i, Pop);

            void Pop()
            {
                m_tweenSimpleItems.RemoveAll(static item => !item.IsAlive()); // they die with the panel that held them
                if (pFromTarget.Owner.IsDestroyed) return;
                var item = m_tweenSimpleItems.Obtain(m_simpleTweenItemTemplate, pFromTarget.Owner.Parent ?? Owner);
                item.SetActive(true);
                var direction = new Vector2(-MathF.Sin(angle), MathF.Cos(angle));
                item.Init(reward.GetRewardIcon(), reward.GetRewardStrValue(), direction, new(start, 0), () => item.Owner.SetParent(Owner));
            }
        }
    }

    /// <summary>Where a reward lands; null when nothing in sight stands for it.</summary>
    private UiRect? TargetOf(RewardConfig reward) => (reward.type, reward.id) switch
    {
        (RwType.r_Currency, var id) => GetCurrencyView((Currency)id)?.ImgIcon.Rect,
        (RwType.r_Booster, var id) => InventoryModule.GetBoosterButton((Booster)id),
        (RwType.r_PowerUp, var id) => InventoryModule.GetPowerUpButton((PowerUp)id),
        (RwType.r_InfDuration, inf_Live) => LiveModule.LiveView?.ImgIcon.Rect,
        _ => null,
    };

    /// <summary>Adds a reward to what its counter shows, which never exceeds what the player owns.</summary>
    private void Credit(RewardConfig reward)
    {
        var amount = (int)reward.value;
        switch (reward.type)
        {
            case RwType.r_Currency: GetCurrencyView((Currency)reward.id)?.AddValue(amount); break;
            case RwType.r_Booster: InventoryModule.Credit((Booster)reward.id, amount); break;
            case RwType.r_PowerUp: InventoryModule.Credit((PowerUp)reward.id, amount); break;
            case RwType.r_InfDuration when reward.id == inf_Live:
                LiveModule.LiveView?.SetInfDuration(DataManager.Instance.PlayerModel.GetInfDuration(InfDuration.inf_Live));
                break;
        }
    }

    private static SfxIDs.Sfx SoundOf(RewardConfig reward) =>
        reward is { type: RwType.r_Currency, id: c_Coin } ? SfxIDs.Sfx.sfx_coin : SfxIDs.Sfx.sfx_tap_item;
}
