using Vantle;
using Vantle.Data.JObject;
using Vantle.Service;

namespace Orlexia.Shared;

/// <summary>The modules' link to the frame loop: it ticks their services and writes their records to the disk.</summary>
public sealed class UpdateListenersMgr : Component, IUpdateListenerService
{
    private const float interval = 1;

    private static readonly PerRun<KPrefs<DateTime>> s_activeTime = new(static () => new("ActiveTime", DateTime.UnixEpoch));

    private Action<float>? OnUpdate;
    private Action<bool, float>? onPause;
    private Action? OnDestroyCallback;
    private double lastTime;

    /// <summary>The device's local time at the last start, pause or quit.</summary>
    private static KPrefs<DateTime> ActiveTime => s_activeTime.Value;

    private static DateTime DeviceNow => Time.UtcNow.ToLocalTime();

    public void RegisterOnUpdate(Action<float> callback) => OnUpdate += callback;
    public void UnregisterOnUpdate(Action<float> callback) => OnUpdate -= callback;
    public void RegisterOnPause(Action<bool, float> callback) => onPause += callback;
    public void UnregisterOnPause(Action<bool, float> callback) => onPause -= callback;
    public void RegisterOnDestroy(Action callback) => OnDestroyCallback += callback;
    public void RemoveAllUpdateListener() => OnUpdate = null;

    protected override void OnStart()
    {
        ActiveTime.Value = DeviceNow;
        lastTime = Time.Now;
    }

    protected override void OnEnabled() => EventDispatcher.AddListener<AbsenceEvent>(OnAbsence);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<AbsenceEvent>(OnAbsence);

    private void OnAbsence(AbsenceEvent e) => onPause?.Invoke(false, e.Seconds);

    protected override void OnFrame()
    {
        if (Time.Now - lastTime < interval) return;
        lastTime = Time.Now;
        OnUpdate?.Invoke(interval);
    }

    // All writes of a frame reach the disk together, and before the frame is drawn.
    protected override void OnLateFrame() => KPrefs.Flush();

    protected override void OnPause(bool paused)
    {
        try
        {
            if (paused) ActiveTime.Value = DeviceNow;
            // A clock that was set back must not hold the countdowns up.
            var away = paused ? 0 : Math.Max(0, (DeviceNow - ActiveTime.Value).TotalSeconds);
            onPause?.Invoke(paused, (float)away);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            RFirebaseCrashlytics.LogException(new InvalidOperationException("loi_null_initialize_vi_tri: ___0___", error));
        }
    }

    protected override void OnQuit() => OnPause(true);

    protected override void OnDestroyed() => OnDestroyCallback?.Invoke();
}
