namespace Engine;

/// <summary>What a routine can wait for besides the next frame.</summary>
public abstract class Pause
{
    internal virtual bool MayEndAtOnce => false;
    protected internal virtual void Begin() { }
    /// <summary>True when the wait is over. Called once a frame, from the frame after the wait began.</summary>
    protected internal abstract bool IsOver();

    /// <summary>Waits for scaled seconds, and for at least one frame.</summary>
    public static Pause Seconds(float seconds) => new TimePause(seconds, static () => Time.Now);
    /// <summary>Waits for seconds that also pass at time scale 0.</summary>
    public static Pause UnscaledSeconds(float seconds) => new TimePause(seconds, static () => Time.UnscaledNow);
    /// <summary>Waits for seconds of the real clock.</summary>
    public static Pause RealSeconds(float seconds) => new TimePause(seconds, static () => Time.RealNow);
    /// <summary>Waits until the condition holds. It is tested at once, then once a frame.</summary>
    public static Pause Until(Func<bool> condition) => new ConditionPause(condition);
    public static Pause While(Func<bool> condition) => new ConditionPause(() => !condition());

    private sealed class TimePause(float seconds, Func<double> clock) : Pause
    {
        private double _end;
        protected internal override void Begin() => _end = clock() + seconds;
        protected internal override bool IsOver() => clock() >= _end - 1e-6;
    }

    private sealed class ConditionPause(Func<bool> condition) : Pause
    {
        internal override bool MayEndAtOnce => true;
        protected internal override bool IsOver() => condition();
    }
}
