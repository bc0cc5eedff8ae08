namespace Vantle.Service;

/// <summary>A set of values that reads itself anew when the service has answered.</summary>
public interface IRemoteConfig
{
    void LoadRemoteValues();
}
