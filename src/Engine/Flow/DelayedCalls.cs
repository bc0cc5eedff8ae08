namespace Engine;

/// <summary>Calls that wait for their moment. A call is dropped when its component is destroyed.</summary>
internal static class DelayedCalls
{
    /// <summary>Frames add up to a little less than some round times.</summary>
    private const double Tolerance = 1e-5;
    private static readonly List<DelayedCall> s_calls = [];

    private sealed record DelayedCall(Component Component, double Due, Action Call)
    {
        public bool IsMade { get; set; }
    }

    public static void Add(Component component, float seconds, Action call) => s_calls.Add(new(component, Time.Now + seconds, call));

    public static void Step()
    {
        var count = s_calls.Count;
        for (var i = 0; i < count; i++)
        {
            var delayed = s_calls[i];
            if (delayed.IsMade || Time.Now < delayed.Due - Tolerance) continue;
            delayed.IsMade = true;
            if (delayed.Component.IsAlive()) Guard.Run(delayed.Call, delayed.Component.Owner);
        }
        s_calls.RemoveAll(static d => d.IsMade || !d.Component.IsAlive());
    }

    public static void Clear() => s_calls.Clear();
}
