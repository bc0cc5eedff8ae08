namespace Vantle.Data.JObject;

/// <summary>A handler that owns one record.</summary>
public interface IJObjectModel : IJObjectHandler
{
    string Key { get; }
    JObjectData Data { get; }
}
