namespace Engine;

/// <summary>
/// Awaitable waits on the frame loop. A task resumes in the update step, also while its object is inactive: check <c>IsAlive</c> after
/// a wait, or pass a token.
/// </summary>
public static class Frames
{
    private static readonly List<Wait> s_waits = [];

    public static Task Next(CancellationToken token = default) => Count(1, token);

    /// <summary>Waits for n frames.</summary>
    public static Task Count(int frames, CancellationToken token = default)
    {
        var last = Time.FrameNumber + Math.Max(1, frames);
        return Add(() => Time.FrameNumber >= last, token);
    }

    /// <summary>Scaled seconds, cut to whole milliseconds; ends in a later frame.</summary>
    public static Task Seconds(float seconds, CancellationToken token = default) => Milliseconds((int)(seconds * 1000), token);

    public static Task Milliseconds(int milliseconds, CancellationToken token = default)
    {
        var end = Time.Now + milliseconds / 1000.0 - 1e-5;
        return Add(() => Time.Now >= end, token);
    }

    public static Task UnscaledSeconds(float seconds, CancellationToken token = default)
    {
        var end = Time.UnscaledNow + seconds - 1e-5;
        return Add(() => Time.UnscaledNow >= end, token);
    }

    public static Task RealSeconds(double seconds, CancellationToken token = default)
    {
        var end = Time.RealNow + seconds;
        return Add(() => Time.RealNow >= end, token);
    }

    /// <summary>Waits until the condition holds. It is tested at once, then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        return condition() ? Task.CompletedTask : Add(condition, token);
    }

    /// <summary>Like <see cref="Until"/>, for at most this many unscaled seconds. Tells whether the condition came true.</summary>
    public static async Task<bool> UntilOrTimeout(Func<bool> condition, float seconds, CancellationToken token = default)
    {
        var met = false;
        var waited = 0f;
        await Until(() => (met = condition()) || (waited += Time.UnscaledDelta) >= seconds, token);
        return met;
    }

    private static Task Add(Func<bool> over, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        var wait = new Wait(over, token);
        s_waits.Add(wait);
        return wait.Done.Task;
    }

    internal static void Step()
    {
        var count = s_waits.Count;
        for (var i = 0; i < count; i++) s_waits[i].Test();
        s_waits.RemoveAll(static w => w.Done.Task.IsCompleted);
    }

    internal static void Clear() => s_waits.Clear();

    private sealed class Wait(Func<bool> over, CancellationToken token)
    {
        public readonly TaskCompletionSource Done = new();
        private readonly int _since = Time.FrameNumber;

        public void Test()
        {
            if (Done.Task.IsCompleted) return;
            if (token.IsCancellationRequested)
            {
                Done.TrySetCanceled(token);
                return;
            }
            if (_since == Time.FrameNumber) return; // every wait ends in a later frame
            try
            {
                if (over()) Done.TrySetResult();
            }
            catch (Exception error) { Done.TrySetException(error); }
        }
    }
}
