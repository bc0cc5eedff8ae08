namespace Pexa;

/// <summary>Lets a game tell the SDK that it runs for testers.</summary>
public interface ITestEnvironment
{
    bool IsTestEnvironment { get; }
}
