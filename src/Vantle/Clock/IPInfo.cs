namespace Vantle;

/// <summary>The result of the IP look-up; empty until the service has answered.</summary>
public sealed record IPInfo
{
    public string ip = "", city = "", region = "", country = "", timezone = "";
}
