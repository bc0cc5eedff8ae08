using System.Diagnostics.CodeAnalysis;

namespace Pexa;

/// <summary>Operations of the SDK's services that nobody calls yet.</summary>
public static class SdkExtensions
{
    /// <summary>Looks in this locator only, for a <typeparamref name="T"/> whatever the type says.</summary>
    public static bool TryGetService<T>(this ServiceLocator locator, Type type, [NotNullWhen(true)] out T? service) where T : class =>
        locator.TryGetService(out service);

    /// <summary>Reserved.</summary>
    public static void NewFunc(this IAdjustService service) => throw new NotImplementedException();
}
