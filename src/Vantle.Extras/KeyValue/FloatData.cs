namespace Vantle.Data.KeyValue;

/// <summary>A stored fractional number.</summary>
public sealed class FloatData(int pId, float pDefaultValue = default) : ValueData<float>(pId, pDefaultValue, " to float");
