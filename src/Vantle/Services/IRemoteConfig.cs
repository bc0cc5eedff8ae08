namespace Vantle.Service;

/// <summary>A set of values that reads itself anew when the service has answered.</summary>
public interface IRemoteConfig
{
    void LoadRemoteValues();
    /// <summary>The answers for keys that neither the service nor the last run knows.</summary>
    Dictionary<string, object> GetDefaultValues() => [];
}
