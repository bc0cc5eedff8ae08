namespace Runtime.UI;

/// <summary>A value that belongs to one member of an enumeration, as remote records list them.</summary>
public struct EnumTypedObject<TEnum, TObject> where TEnum : struct, Enum
{
    public TEnum type;
    public TObject pairedObject;
}
