using System.Text;

namespace Pexa.GameServer;

/// <summary>Keeps requests of one kind a cooldown apart, in real seconds. A key without a cooldown is never refused.</summary>
public sealed partial class RequestThrottler
{
    private const float CooldownWhenEnabled = 5;
    private static readonly PerRun<RequestThrottler> s_instance = new(static () => new());

    private readonly Dictionary<string, float> _cooldownTimes = BuiltInCooldowns();
    private readonly Dictionary<string, double> _lastRequestTimes = [];

    public static RequestThrottler Instance => s_instance.Value;

    public bool CanMakeRequest(string requestKey) => GetRemainingCooldown(requestKey) <= 0;

    public float GetRemainingCooldown(string requestKey) =>
        _cooldownTimes.TryGetValue(requestKey, out var cooldown) && _lastRequestTimes.TryGetValue(requestKey, out var last)
            ? Math.Max(0, cooldown - (float)(Time.RealNow - last))
            : 0;

    public void RecordRequest(string requestKey) => _lastRequestTimes[requestKey] = Time.RealNow;

    public void SetCooldown(string requestKey, float cooldownSeconds)
    {
        _cooldownTimes[requestKey] = Math.Max(0, cooldownSeconds);
        Log.Info($"[RequestThrottler] Set cooldown for '{requestKey}': {cooldownSeconds}s");
    }

    /// <summary>-1 for a key without a cooldown.</summary>
    public float GetCooldown(string requestKey) => _cooldownTimes.GetValueOrDefault(requestKey, -1);

    public void ResetAll()
    {
        _lastRequestTimes.Clear();
        Log.Info("[RequestThrottler] All throttle timers reset");
    }

    public void ClearAllThrottles()
    {
        _lastRequestTimes.Clear();
        Log.Info("[RequestThrottler] All throttle timers cleared - All requests now allowed");
    }

    public void ResetRequest(string requestKey)
    {
        if (_lastRequestTimes.Remove(requestKey)) Log.Info($"[RequestThrottler] Reset throttle for '{requestKey}'");
    }

    /// <summary>Switching off forgets the key's cooldown; switching on again gives it five seconds.</summary>
    public void SetThrottleEnabled(string requestKey, bool enabled)
    {
        if (enabled) _cooldownTimes.TryAdd(requestKey, CooldownWhenEnabled);
        else _cooldownTimes.Remove(requestKey);
    }

    public string GetDebugInfo()
    {
        var text = new StringBuilder("=== Request Throttler Debug Info ===\n");
        text.Append($"Configured request types: {_cooldownTimes.Count}\n\n");
        foreach (var (key, cooldown) in _cooldownTimes)
        {
            var allowed = CanMakeRequest(key);
            text.Append($"[{key}]\n  Cooldown: {cooldown}s\n  Can Request: {allowed}\n");
            if (!allowed) text.Append($"  Remaining: {GetRemainingCooldown(key):F1}s\n");
            text.Append('\n');
        }
        return text.ToString();
    }
}
