using System.Collections;

namespace LiveOps;

/// <summary>A whirl in the soup into which the avatar of a player who fell out sinks. It switches itself off afterwards.</summary>
public sealed class SinkAvatar : Component, INeedsRect
{
    private const float MostTilt = 5;

    [NotCopied] private readonly RandomSource m_chance = new(Dice.NewSeed());
    private SceneObject m_effect = null!;
    private Vector3? m_initLocalPos;

    /// <summary>The part that sinks; the avatar is placed under it.</summary>
    public UiRect Holder { get; private set; } = null!;

    /// <summary>The holder's height at the start and at the end.</summary>
    public float m_fromY { get; set; } = 30;
    public float m_toY { get; set; } = -90;
    public float m_duration { get; set; } = .7f;

    public static SinkAvatar Build()
    {
        var hole = new SinkAvatar { m_effect = Ui.Picture("streak-splash").Follows(0).Off().Owner };
        hole.Holder = Ui.Box("Holder", 1, 1).Rect;
        // The clip ends at the soup's surface; its pivot lies there too.
        var aboveSoup = Ui.Box("Above the soup", 240, 240).At(0, 112).Pivot(.5f, 0).With([new ClipRect(), hole.Holder.Owner]);
        hole.Holder.LocalPosition = new(0, hole.m_fromY, 0);
        Ui.Box("Whirl", 240, 140).With([hole, Ui.Picture("streak-whirl").Follows(0), aboveSoup, hole.m_effect]);
        return hole;
    }

    public void Sink(Action? pOnCompleted)
    {
        m_initLocalPos ??= Holder.LocalPosition;
        ResetHolder();
        StartRoutine(IESink(pOnCompleted));
    }

    protected override void OnDisabled() => ResetHolder();

    private void ResetHolder()
    {
        m_effect.SetActive(false);
        Holder.LocalAngle = 0;
        if (m_initLocalPos is { } place) Holder.LocalPosition = place;
    }

    private IEnumerator IESink(Action? onCompleted)
    {
        Holder.LocalAngle = m_chance.Range(-MostTilt, MostTilt);
        m_effect.SetActive(true);
        for (var elapsed = 0f; elapsed < m_duration; elapsed += Time.Delta)
        {
            Holder.LocalPosition = Holder.LocalPosition with { Y = float.Lerp(m_fromY, m_toY, elapsed / m_duration) };
            yield return null;
        }
        Owner.SetActive(false);
        onCompleted?.Invoke();
    }
}
