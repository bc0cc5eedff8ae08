namespace Pexa;

/// <summary>Whether the game runs for testers; false when it does not say.</summary>
public static class TestEnvironment
{
    public static bool IsTestEnvironment => ServiceLocator.Global.TryGet<ITestEnvironment>(out var game) && game.IsTestEnvironment;
}

/// <summary>Lets a game tell the SDK that it runs for testers.</summary>
public interface ITestEnvironment
{
    bool IsTestEnvironment { get; }
}
