namespace Vantle;

/// <summary>A stored object with all its public fields.</summary>
public sealed class RPlayerPrefSerializableObject<T>(string pKey, bool pEncrypted, T pDefault)
    : RPlayerPrefJson<T>(pKey, pEncrypted, pDefault, FieldJson.Read<T>) where T : new()
{
    protected override string ToJson() => FieldJson.Write(value!);
}
