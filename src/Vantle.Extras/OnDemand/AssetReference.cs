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
        return Handle as OperationHandle<T> ?? new Converted<T>(Handle, Address, Assets.Load<T>);
    }

    /// <summary>The same for an asset that is a list of sprites, or one sprite.</summary>
    internal OperationHandle<IList<Sprite>> LoadOrReuseSprites()
    {
        return new Converted<IList<Sprite>>(Handle is { IsValid: true } ? Handle : Load<object>(), Address, All);

        static IList<Sprite>? All(string address) =>
            Assets.Load<IList<Sprite>>(address) ?? (Assets.Load<Sprite>(address) is { } single ? [single] : null);
    }

    private sealed class Converted<T>(OperationHandle held, string address, Func<string, T?> find)
        : OperationHandle<T>(Convert(held, address, find)) where T : class
    {
        public override bool IsValid => held.IsValid;
        public override void Release() => held.Release();

        private static async Task<T> Convert(OperationHandle held, string address, Func<string, T?> find)
        {
            await held.AsTask();
            return find(address) ?? throw new InvalidCastException($"{address} is no {typeof(T).Name}");
        }
    }
}

/// <summary>A reference to an asset of a known type.</summary>
public class AssetReference<TObject>(string address) : AssetReference(address) where TObject : class;

/// <summary>A reference to sprites that belong together.</summary>
public sealed class AssetRef_SpriteAtlas(string address) : AssetReference<IList<Sprite>>(address);

/// <summary>A reference to the look of letters.</summary>
public sealed class AssetRef_FontAsset(string address) : AssetReference<TextStyle>(address);
