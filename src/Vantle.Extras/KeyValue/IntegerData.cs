namespace Vantle.Data.KeyValue;

/// <summary>A stored whole number.</summary>
public sealed class IntegerData(int pId, int pDefaultValue = default) : ValueData<int>(pId, pDefaultValue, " to int");
