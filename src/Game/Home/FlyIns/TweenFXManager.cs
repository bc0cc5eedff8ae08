using System.Collections;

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

    private readonly Queue<TweenItemEntity> m_tweenItemEntities = new();
    private readonly PoolsContainer<TweenItem> m_itemPools;
    private bool m_runningQueue, m_spawningRewards;
    private int m_countSecondaryTweenItems;
    private double m_restEnd;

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
}
