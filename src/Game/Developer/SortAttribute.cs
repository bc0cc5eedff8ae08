namespace LiveOps;

/// <summary>Orders the options of one category in the console: lower keys come first, and options without one count as 0.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class SortAttribute(int key) : Attribute
{
    public int Key { get; } = key;
}
