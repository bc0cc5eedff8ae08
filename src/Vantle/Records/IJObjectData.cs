namespace Vantle.Data.JObject;

/// <summary>A record that stores itself as one JSON text.</summary>
public interface IJObjectData
{
    void Save(bool minimizeSize = false);
    bool Load();
    void Delete();
    string ToJson(bool minimizeSize = false);
}
