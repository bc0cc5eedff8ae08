namespace Engine;

internal static class DelayedCalls
{
    private static readonly List<DelayedCall> s_calls = [];

    public static DelayedCall Add(Component component, float seconds, Action call)
    {
        var delayed = Add(component.Owner, seconds, call);
        delayed.Component = component;
        return delayed;
    }

    public static DelayedCall Add(SceneObject owner, float seconds, Action call)
    {
        var delayed = new DelayedCall { Owner = owner, Due = Time.Now + seconds, Call = call };
        s_calls.Add(delayed);
        return delayed;
    }

    public static void Step()
    {
        var count = s_calls.Count;
        for (var i = 0; i < count; i++)
        {
            var delayed = s_calls[i];
            if (delayed.Call is not { } call || Time.Now < delayed.Due) continue;
            delayed.Call = null;
            if (!delayed.Owner.IsDestroyed && delayed.Component is not { Dead: true }) Guard.Run(call, delayed.Owner);
        }
        s_calls.RemoveAll(static d => d.Call == null || d.Owner.IsDestroyed);
    }

    public static void Clear() => s_calls.Clear();
}
