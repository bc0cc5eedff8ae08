namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>The enumerations of these extensions.</summary>
public static class EnumTypes
{
    public enum PlaneType : byte { XY, XZ, YZ }
}
