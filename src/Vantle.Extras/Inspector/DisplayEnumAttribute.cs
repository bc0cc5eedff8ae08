namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to show a number as a value of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayEnumAttribute : Attribute
{
    public DisplayEnumAttribute(Type enumType) =>
        EnumType = enumType.IsEnum ? enumType : throw new ArgumentException("EnumType must be an enum type.");
    public DisplayEnumAttribute(string methodName) => MethodName = methodName;

    public Type? EnumType { get; }
    public string? MethodName { get; }
}
