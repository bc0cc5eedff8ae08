namespace LiveOps;

/// <summary>The object that a table's file, a bare JSON list, is wrapped in to be read.</summary>
public sealed class StringArray
{
    public string[] array = [];
}
