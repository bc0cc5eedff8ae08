using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>Gives the tests, and the programs that they start, a machine on which mistakes show that a build server's would hide.</summary>
internal static class TestMachine
{
    /// <summary>It never answers. The tests' own servers are asked without it.</summary>
    public const string Proxy = "http://127.0.0.1:9";

    /// <summary>
    /// In UTC nobody notices a local time that is taken for one in UTC. In Darwin the two differ by nine and a half hours all year,
    /// and until half past nine in the date as well. To try another zone, set the variable TZ.
    /// </summary>
    [ModuleInitializer]
    internal static void SetUp()
    {
        _ = new LocalZone(Environment.GetEnvironmentVariable(LocalZone.Variable) ?? "Australia/Darwin");
        Environment.SetEnvironmentVariable("http_proxy", Proxy);
    }
}
