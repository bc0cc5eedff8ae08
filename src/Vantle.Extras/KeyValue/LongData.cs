namespace Vantle.Data.KeyValue;

/// <summary>A stored long whole number.</summary>
public sealed class LongData(int pId, long pDefaultValue = default) : ValueData<long>(pId, pDefaultValue, " to long");
