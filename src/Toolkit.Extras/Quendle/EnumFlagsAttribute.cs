namespace Quendle;

/// <summary>Marks an enumeration field that holds a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;
