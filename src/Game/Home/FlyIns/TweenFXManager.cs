using System.Collections;
using static LiveOps.IDs;

namespace LiveOps.UI;

/// <summary>
/// Flies what the player has just been given to the counter that shows it. The saved balance has changed before; flights only
/// bring the counters up to it. A flight that fails is logged, and the others go on.
/// </summary>
public sealed partial class TweenFXManager : OnlyOne<TweenFXManager>
{
    private const float BatchDelay = .2f, Rest = .5f;
    /// <summary>A popup that has begun to close hands its rewards over within this part of the rest.</summary>
    private const float TimeToHandOver = .2f;
    private const float BurstGap = .2f;

    private readonly Queue<TweenItemEntity> m_tweenItemEntities = new();
    private readonly PoolsContainer<TweenItem> m_itemPools;
    private bool m_runningQueue, m_spawningRewards;
    private int m_countSecondaryTweenItems;
    private double m_restEnd;

    private readonly List<TweenItemOnWayPoints> m_itemOnWayPoints = [];
    private readonly TweenItemFloatUp m_floatUpItemTemplate = TweenItemFloatUp.Build();
    private readonly List<TweenItemFloatUp> m_itemFloatUps = [];
    private readonly TweenSimpleItem m_simpleTweenItemTemplate = TweenSimpleItem.Build();
    private readonly List<TweenSimpleItem> m_tweenSimpleItems = [];

    /// <summary>Null outside the home scene.</summary>
    public static TweenFXManager? Instance => Current;

    /// <summary>Counters jump to their balance, and nothing flies.</summary>
    public bool deactivatedFX { get; set; }
    /// <summary>True at the end of the rest after the last flight, when nothing more is going to fly by itself.</summary>
    public bool IsAboutToEnd => m_tweenItemEntities.Count == 0 && m_restEnd - Time.Now is > 0 and <= Rest - TimeToHandOver;
    /// <summary>Called when the queue has run empty.</summary>
    public Action? onTweenItemEnd { get; set; }
    /// <summary>True while something flies or is about to, and while the doubling popup is open.</summary>
    public bool Processing =>
        m_tweenItemEntities.Count > 0 || m_runningQueue || m_countSecondaryTweenItems > 0 || m_popupTweenReward.Owner.ActiveSelf;

    /// <summary>The middle of the screen, where flights without a source begin.</summary>
    public Transform GetDefaultStartPoint() => Transform;

    /// <summary>Queued flights follow each other: the next one begins when the one before is half way. Others start at once.</summary>
    public TweenItemEntity QueueTweenItem(TweenItem template, TweenItem.MoveInfo tweenItemConfig,
        Func<bool>? endCondition = null, bool queued = true)
    {
        var entity = new TweenItemEntity(template, tweenItemConfig, endCondition);
        if (!queued) StartRoutine(IETweenItems(entity));
        else
        {
            m_tweenItemEntities.Enqueue(entity);
            if (!m_runningQueue) StartRoutine(IETweenItems());
        }
        return entity;
    }

    public TweenItem SpawnItem(TweenItem template, TweenItem.MoveInfo tweenItemCfg, Action? onLanded = null)
    {
        var item = m_itemPools.Get(template).Spawn();
        item.Play(tweenItemCfg, onLanded);
        return item;
    }

    private IEnumerator IETweenItems()
    {
        m_runningQueue = true;
        while (m_tweenItemEntities.Count > 0)
        {
            yield return null;
            var batch = new List<TweenItemEntity>();
            while (m_tweenItemEntities.TryDequeue(out var entity))
            {
                entity.config.moveDelay = batch.Count * BatchDelay;
                batch.Add(entity);
                Spawn(entity);
                if (m_spawningRewards) continue;
                yield return Pause.Until(() => entity.IsPastHalf);
                yield return Pause.Until(entity.MeetsEndCondition);
            }
            yield return Pause.Until(() => batch.TrueForAll(static flight => flight.HasLanded));
            if (m_tweenItemEntities.Count > 0) continue;
            m_restEnd = Time.Now + Rest;
            yield return Pause.Until(() => Time.Now >= m_restEnd);
            m_restEnd = 0;
        }
        m_runningQueue = false;
        m_spawningRewards = false;
        onTweenItemEnd?.Invoke();
    }

    private IEnumerator IETweenItems(TweenItemEntity entity)
    {
        m_countSecondaryTweenItems++;
        Spawn(entity);
        yield return Pause.Until(() => entity.HasLanded && entity.MeetsEndCondition());
        m_countSecondaryTweenItems--;
    }

    private void Spawn(TweenItemEntity entity)
    {
        Guard.Run(() => entity.instance = SpawnItem(entity.template, entity.config, () => entity.HasLanded = true), this);
        if (entity.instance == null) entity.HasLanded = true;
    }

    // Effects for granted rewards that stand on the screen already: a copy of their picture moves in place of icons.

    /// <summary>Covers the whole screen; it stands beside this manager's object, below the flights.</summary>
    public PopupTweenReward m_popupTweenReward { get; } = PopupTweenReward.Build();

    /// <summary>
    /// Presents a reward, with others that were granted together with it and land in the same place, and sends it to its counter.
    /// Without a place to land, the completion is called at once.
    /// </summary>
    public void ShowPopupTweenReward(RewardConfig pRewardCfg, SceneObject pOriginal, Action? pOnCompleted, bool pCanX2, string pAdPlacement,
        params RewardConfig[] pOthers)
    {
        var target = TargetOf(pRewardCfg) ?? (pRewardCfg.type == RwType.r_Currency ? null : InventoryModule.GetPlayButton());
        if (target == null)
        {
            pOnCompleted?.Invoke();
            return;
        }
        m_popupTweenReward.Init(pRewardCfg, pOriginal, target, Land, pCanX2, pAdPlacement, pOthers);

        void Land()
        {
            foreach (var reward in (RewardConfig[])[pRewardCfg, .. pOthers])
            {
                Credit(reward);
                if (m_popupTweenReward.WasDoubled) Credit(reward);
            }
            AudioPlayer.Instance.PlaySFX(SoundOf(pRewardCfg));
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

    // Each of these gives its flight, or none when the counter has nothing to catch up on. Without a source it comes from the middle of
    // the screen.

    public CoinTweenModule CoinModule { get; }
    public LiveTweenModule LiveModule { get; }
    public InventoryTweenModule InventoryModule { get; }

    /// <summary>The counter that is in sight, if any.</summary>
    public CurrencyView? GetCurrencyView(IDs.Currency currency) => currency switch
    {
        IDs.Currency.c_Coin => CoinModule.CoinView,
        IDs.Currency.c_Live => LiveModule.LiveView,
        _ => null,
    };

    public TweenItemEntity? TweenCoin(Transform? pMoveFrom = null, CurrencyView? pCoinView = null) =>
        CoinModule.TweenCoin(pMoveFrom, pCoinView);
    public TweenItemEntity? TweenFakeCoin(Transform? pMoveFrom, CurrencyView? pCoinView, int earnedValue) =>
        CoinModule.TweenFakeCoin(pMoveFrom, pCoinView, earnedValue);
    public TweenItemEntity? TweenLive(Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        LiveModule.TweenLive(pMoveFrom, cloneTarget);

    public TweenItemEntity? TweenInfLive(Transform? pMoveFrom, CloneableItem? cloneTarget, int rwId, int rwValue) =>
        LiveModule.TweenInfLive(pMoveFrom, cloneTarget, rwId, rwValue);

    public TweenItemEntity? TweenBooster(IDs.Booster booster, Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        InventoryModule.TweenBooster(booster, pMoveFrom, cloneTarget);

    public TweenItemEntity? TweenPowerUp(IDs.PowerUp powerUp, Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        InventoryModule.TweenPowerUp(powerUp, pMoveFrom, cloneTarget);

    /// <summary>
    /// Flies rewards that were granted already, all together and in front of a dark screen. One that has no counter to fly to, such as
    /// an avatar, does not fly.
    /// </summary>
    /// <param name="rewards">As they were granted.</param>
    /// <param name="fromTargets">Where each was shown; too few are used in turn.</param>
    public void TweenRewards(RewardConfig?[] rewards, params Transform[] fromTargets)
    {
        m_spawningRewards = true;
        var counted = 0;
        TweenItemEntity? last = null;
        for (var i = 0; i < rewards.Length; i++)
        {
            if (rewards[i] is not { } reward || !HasCounter(reward.type)) continue;
            counted++;
            var from = fromTargets.Length > 0 ? fromTargets[i % fromTargets.Length] : null;
            var clone = i < fromTargets.Length ? from!.Owner.GetInChildren<CloneableItem>(includeInactive: true) : null;
            last = (reward.type, reward.id) switch
            {
                (IDs.RwType.r_Currency, IDs.c_Coin) => TweenCoin(from),
                (IDs.RwType.r_Currency, IDs.c_Live) or (IDs.RwType.r_MaxLive, _) => TweenLive(from, clone),
                (IDs.RwType.r_Booster, var id) => TweenBooster((IDs.Booster)id, from, clone),
                (IDs.RwType.r_PowerUp, var id) => TweenPowerUp((IDs.PowerUp)id, from, clone),
                (IDs.RwType.r_InfDuration, var id) => TweenInfLive(from, clone, id, (int)reward.value),
                _ => last,
            };
        }
        if (last != null) FadeInAndOutDimmerOverlay(.5f + .1f * counted); // the last counter decides for all
    }

    private static bool HasCounter(IDs.RwType type) =>
        type is not (IDs.RwType.r_NoAds or IDs.RwType.r_RandomBooster or IDs.RwType.r_Avatar or IDs.RwType.r_AvatarFrame);
}
