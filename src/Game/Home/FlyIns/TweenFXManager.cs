using System.Collections;

namespace LiveOps.UI;

/// <summary>
/// Lets what the player has just been given fly to the counter that shows it. The saved balance is changed before; flights
/// only bring the counters up to it.
/// </summary>
public sealed partial class TweenFXManager : Component
{
    private const float BatchDelay = .2f, Rest = .5f;

    private readonly Queue<TweenItemEntity> m_tweenItemEntities = new();
    private readonly PoolsContainer<TweenItem> m_itemPools;
    private bool m_runningQueue, m_spawningRewards;
    private int m_countSecondaryTweenItems;

    /// <summary>None outside the home scene.</summary>
    public static TweenFXManager? Instance { get; private set; }

    /// <summary>Counters jump to their balance, and nothing flies.</summary>
    public bool deactivatedFX { get; set; }
    /// <summary>The queue has run empty.</summary>
    public Action? onTweenItemEnd { get; set; }
    /// <summary>Something flies, or is about to.</summary>
    public bool Processing => m_tweenItemEntities.Count > 0 || m_runningQueue || m_countSecondaryTweenItems > 0;

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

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

    public TweenItem SpawnItem(TweenItem template, TweenItem.MoveInfo tweenItemCfg)
    {
        var item = m_itemPools.Get(template).Spawn();
        item.Play(tweenItemCfg);
        return item;
    }

    private IEnumerator IETweenItems()
    {
        m_runningQueue = true;
        while (m_tweenItemEntities.Count > 0)
        {
            yield return null;
            var batch = new List<TweenItem>();
            while (m_tweenItemEntities.TryDequeue(out var entity))
            {
                entity.config.moveDelay = batch.Count * BatchDelay;
                batch.Add(entity.instance = SpawnItem(entity.template, entity.config));
                if (!m_spawningRewards) yield return WaitFor(entity, TweenItem.State.MoveOneHalf);
            }
            yield return Pause.While(() => batch.Exists(static i => i.Owner.ActiveSelf));
            if (m_tweenItemEntities.Count == 0) yield return Pause.Seconds(Rest);
        }
        m_runningQueue = m_spawningRewards = false;
        onTweenItemEnd?.Invoke();
    }

    private IEnumerator IETweenItems(TweenItemEntity entity)
    {
        m_countSecondaryTweenItems++;
        entity.instance = SpawnItem(entity.template, entity.config);
        yield return WaitFor(entity, TweenItem.State.Hide);
        m_countSecondaryTweenItems--;
    }

    private static IEnumerator WaitFor(TweenItemEntity entity, TweenItem.State state)
    {
        yield return Pause.Until(() => entity.instance!.CurState >= state);
        if (entity.endCondition != null) yield return Pause.Until(entity.endCondition);
    }
}
