namespace Vantle.Data.KeyValue;

/// <summary>A stored switch.</summary>
public sealed class BoolData(int pId, bool pDefaultValue = default) : ValueData<bool>(pId, pDefaultValue, " to bool");
