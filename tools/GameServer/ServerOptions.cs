namespace DevServer;

/// <summary>How a <see cref="LocalServer"/> runs.</summary>
public sealed record ServerOptions
{
    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; } = 5080;

    public string Database { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "GrillMarketServer", "profiles.db");

    public TimeSpan AccessLifetime { get; init; } = TimeSpan.FromMinutes(15);
    public TimeSpan RefreshLifetime { get; init; } = TimeSpan.FromDays(30);
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    /// <summary>Gets one line for each request, with method, path and status. It is called from any thread.</summary>
    public Action<string>? Log { get; init; }
}
