namespace Runtime.Utilities;

/// <summary>A component whose work is needed only every so often: when it is enabled, then once an interval.</summary>
public abstract class UpdateOptimizeComponent : Component
{
    private double lastTimeUpdate;

    protected abstract void DoUpdate();
    /// <summary>Least unscaled seconds between two runs, not counting the one when it is enabled.</summary>
    protected virtual float GetTimeInterval() => 1;

    protected override void OnEnabled() => DoUpdate();

    protected override void OnFrame()
    {
        if (Time.UnscaledNow <= lastTimeUpdate + GetTimeInterval()) return;
        lastTimeUpdate = Time.UnscaledNow;
        DoUpdate();
    }
}
