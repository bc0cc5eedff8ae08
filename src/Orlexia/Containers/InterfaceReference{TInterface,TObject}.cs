namespace Orlexia.Shared;

/// <summary>Refers to an object by one of its interfaces. In a copied template it points into the copy.</summary>
public class InterfaceReference<TInterface, TObject> : ICopiedWithOwner where TInterface : class where TObject : class
{
    private TObject? underlyingValue;

    public InterfaceReference() { }
    public InterfaceReference(TObject target) => underlyingValue = target;
    public InterfaceReference(TInterface @interface) => underlyingValue = @interface as TObject;

    public TObject? UnderlyingValue { get => underlyingValue; set => underlyingValue = value; }

    /// <summary>
    /// Reading throws when the object lacks the interface, writing when the value is not a <typeparamref name="TObject"/>.
    /// </summary>
    public TInterface? Value
    {
        get => underlyingValue switch
        {
            null => null,
            TInterface found => found,
            _ => throw new InvalidOperationException($"{underlyingValue} needs to implement interface {nameof(TInterface)}."),
        };
        set => underlyingValue = value switch
        {
            null => null,
            TObject target => target,
            _ => throw new ArgumentException($"{value} needs to be of type {typeof(TObject)}.", string.Empty),
        };
    }

    public static implicit operator TInterface?(InterfaceReference<TInterface, TObject> reference) => reference.Value;
}
