namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to show a field only while another member is true.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfAttribute(string conditionMemberName) : Attribute
{
    public string ConditionMemberName { get; } = conditionMemberName;
}
