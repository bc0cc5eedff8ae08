namespace Vantle.Data.KeyValue;

/// <summary>A stored text. An empty one stays empty.</summary>
public sealed class StringData(int pId, string pDefaultValue = "") : ValueData<string>(pId, pDefaultValue, "")
{
    public override string? GetSavedValue() => GetStringValue();
}
