namespace Vantle.RPGBase;

/// <summary>A modifier that is on for its duration (0: for ever) and comes back after its cooldown (0: never).</summary>
public class TimedMod(int sourceId, int id, float[] values, float duration, float cooldown) : LinkedMod(sourceId, id, values)
{
    public float duration = duration, cooldown = cooldown;
    /// <summary>Its values are in the container's sums.</summary>
    public bool added;
    private float m_tempDuration = duration, m_tempCooldown = cooldown;

    public TimedMod(int sourceId, int id, float value, float duration, float cooldown) : this(sourceId, id, [value], duration, cooldown) { }
    public TimedMod(int id, float[] values, float duration, float cooldown) : this(0, id, values, duration, cooldown) { }

    public override bool IsActive() => duration == 0 || m_tempDuration > 0;

    public override void Update(float deltaTime)
    {
        if (m_tempDuration > 0) m_tempDuration -= deltaTime;
        else if (m_tempCooldown > 0 && (m_tempCooldown -= deltaTime) <= 0) Reset();
    }

    public void Reset()
    {
        m_tempDuration = duration;
        m_tempCooldown = cooldown;
    }
}
