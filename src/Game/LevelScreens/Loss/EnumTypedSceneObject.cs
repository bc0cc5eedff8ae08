namespace Runtime.UI;

/// <summary>The object that is shown for one value of an enumeration, and the image that illustrates that value.</summary>
public sealed class EnumTypedSceneObject<T> : ICopiedWithOwner where T : struct, Enum
{
    public required T type;
    public required SceneObject gameObject;
    public required Image imgIcon;
}
