namespace Vantle;

/// <summary>Names an asset, and holds its load until that is released.</summary>
/// <param name="address">The name under which the asset is registered with <see cref="Assets"/>.</param>
public class AssetReference(string address)
{
    public string Address { get; } = address;
    /// <summary>The load that the reference holds; null before the first.</summary>
    public OperationHandle? Handle { get; private set; }

    /// <summary>Starts a new load and holds it.</summary>
    public OperationHandle<T> Load<T>() where T : class
    {
        var load = ShippedContent.Load<T>(Address);
        Handle = load;
        return load;
    }

    /// <summary>The load that is held, seen as the asked type, or else a new one.</summary>
    public OperationHandle<T> LoadOrReuse<T>() where T : class
    {
        if (Handle is not { IsValid: true }) return Load<T>();
        return Handle as OperationHandle<T> ?? new Converted<T>(Handle, Address);
    }

    private sealed class Converted<T>(OperationHandle held, string address) : OperationHandle<T>(Convert(held, address)) where T : class
    {
        public override bool IsValid => held.IsValid;
        public override void Release() => held.Release();

        private static async Task<T> Convert(OperationHandle held, string address)
        {
            await held.AsTask();
            return Assets.Load<T>(address) ?? throw new InvalidCastException($"{address} is no {typeof(T).Name}");
        }
    }
}
