/*
 * Sends a clip's call to each component of an object that has a method of that name, taking either
 * nothing or one string. Reflection finds the method once for each type and name.
 */
using System.Reflection;

namespace Engine;

/// <summary>Calls methods by name, for clips, which are data.</summary>
internal static class NamedCalls
{
    private static readonly Dictionary<(Type, string), MethodInfo?> s_methods = [];

    public static void Send(SceneObject to, ClipCall call)
    {
        var found = false;
        // A copy, since a called method may add or remove components during the loop.
        foreach (var component in to.ComponentList.ToArray())
        {
            if (MethodOf(component.GetType(), call.Method) is not { } method) continue;
            found = true;
            // Without wrapping, Guard.Run meets the method's own exception instead of a
            // TargetInvocationException.
            Guard.Run(() => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0
                ? null
                : [call.Text], null), component);
        }
        if (!found) Log.Warning($"{to.Name} has no method {call.Method} for its clip to call");
    }

    private static MethodInfo? MethodOf(Type type, string name)
    {
        if (s_methods.TryGetValue((type, name), out var known)) return known;
        var found = type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .FirstOrDefault(m => m.Name == name
                && (m.GetParameters() is [] || m.GetParameters() is [{ ParameterType: var p }] && p == typeof(string)));
        // Null is stored too, so a type without the method is searched only once.
        return s_methods[(type, name)] = found;
    }
}
