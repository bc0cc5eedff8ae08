namespace Vantle;

/// <summary>A stored object with its fields and properties, but for those that hold null or their type's default.</summary>
public sealed class RPlayerPrefObject<T>(string pKey, bool pEncrypted, T pDefault)
    : RPlayerPrefJson<T>(pKey, pEncrypted, pDefault, json => GeneralJson.Read<T>(json))
{
    protected override string ToJson() => JsonHelper.ToMinimalJson(value);
}
