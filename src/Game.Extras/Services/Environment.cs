namespace Pexa.Advertisement.Max;

/// <summary>What kind of program the ads run in.</summary>
public static class Environment
{
    public static bool IsDevelop => false;
}
