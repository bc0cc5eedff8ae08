using System.Collections;
using LiveOps.Config;
using Runtime;

namespace LiveOps.UI;

/// <summary>
/// Lets what the player has just been given fly to the counter that shows it. The saved balance is changed before; flights
/// only bring the counters up to it.
/// </summary>
public sealed partial class TweenFXManager : Component
{
    private const float BatchDelay = .2f, Rest = .5f;

    private readonly Queue<MoveInfo> m_tweenItemEntities = new();
    private readonly List<TweenItem> _items = [];
    private bool m_runningQueue, m_spawningRewards;

    /// <summary>None outside the home scene.</summary>
    public static TweenFXManager? Instance { get; private set; }

    /// <summary>Something flies, or is about to.</summary>
    public bool Processing => m_tweenItemEntities.Count > 0 || m_runningQueue;

    protected override void OnCreated() => Instance = this;
    protected override void OnDestroyed() => Instance = null;

    /// <summary>Flights follow each other: the next one begins when the one before is half way.</summary>
    private void QueueTweenItem(MoveInfo info)
    {
        m_tweenItemEntities.Enqueue(info);
        if (!m_runningQueue) StartRoutine(IETweenItems());
    }

    private IEnumerator IETweenItems()
    {
        m_runningQueue = true;
        while (m_tweenItemEntities.Count > 0)
        {
            yield return null;
            for (var batch = 0; m_tweenItemEntities.TryDequeue(out var info); batch++)
            {
                var item = SpawnItem(info, batch * BatchDelay);
                if (!m_spawningRewards) yield return Pause.Until(() => item.CurState >= TweenItem.State.MoveOneHalf);
            }
            yield return Pause.While(() => _items.Exists(static i => i.Owner.ActiveSelf));
            yield return Pause.Seconds(Rest);
        }
        m_runningQueue = m_spawningRewards = false;
    }

    private TweenItem SpawnItem(MoveInfo info, float delay)
    {
        var item = _items.Find(static i => !i.Owner.ActiveSelf);
        if (item == null)
        {
            _items.Add(item = TweenItem.Build());
            Owner.Add(item.Owner);
        }
        item.Play(info, delay);
        return item;
    }

    /// <summary>Something has landed on a counter or button, which swells and glitters.</summary>
    private void ReachTarget(UiRect target, SfxIDs.Sfx sound)
    {
        AudioPlayer.Instance.PlaySFX(sound);
        Tween.KillAll(target);
        target.LocalScale = Vector3.One;
        target.TweenPunchScale(new(.15f, .15f, 0), .4f).SetUnscaled().SetTag(target);
        _glitter.Transform.Position = target.Position;
        _glitter.Play();
    }

    /// <summary>Darkens the screen behind the flights for a while.</summary>
    private void FadeInAndOutDimmerOverlay(float delay)
    {
        Tween.KillAll(m_imgDarkBackground);
        m_imgDarkBackground.SetActive(true);
        m_imgDarkBackground.SetAlpha(Darkness);
        m_imgDarkBackground.TweenFade(0, 1).SetDelay(delay).SetUnscaled().OnComplete(() => m_imgDarkBackground.SetActive(false));
    }

    /// <summary>Flies rewards that were granted already.</summary>
    /// <param name="rewards">As they were granted.</param>
    /// <param name="from">Where they were shown.</param>
    public void TweenRewards(RewardConfig[] rewards, Transform from)
    {
        m_spawningRewards = true;
        var flying = rewards.Count(reward => TweenReward(reward, from));
        if (flying > 0) FadeInAndOutDimmerOverlay(.5f + .1f * flying);
        else m_spawningRewards = m_runningQueue;
    }

    private bool TweenReward(RewardConfig reward, Transform from) => (reward.type, reward.id) switch
    {
        (IDs.RwType.r_Currency, IDs.c_Coin) => TweenCoin(from),
        (IDs.RwType.r_Currency, IDs.c_Live) or (IDs.RwType.r_MaxLive, _) => TweenLive(from),
        (IDs.RwType.r_InfDuration, IDs.inf_Live) => TweenInfLive(from, (int)reward.value),
        (IDs.RwType.r_Booster or IDs.RwType.r_PowerUp or IDs.RwType.r_InfDuration, _) => TweenInventory(reward, from),
        _ => false,
    };
}
