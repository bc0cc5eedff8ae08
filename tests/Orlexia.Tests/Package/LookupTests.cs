/*
 * Checks which settings win when they are read through a static interface member: empty ones, then
 * the module's, then the game's. Each registration adds to the same registry, so the order of the
 * steps matters.
 */
namespace OrlexiaTests;

public sealed class LookupTests
{
    private sealed record Settings(string Source)
    {
        public Settings() : this("empty") { }
    }

    private sealed record Shipped(Settings Config) : IDefaultConfigProvider<Settings>;
    private sealed record External(Settings ExternalConfig) : IOptionalExternalConfigProvider<External, Settings, Shipped>;

    private static string Source => IOptionalExternalConfigProvider<External, Settings, Shipped>.Config.Source;

    [Fact]
    public void TheGamesSettingsComeBeforeTheModulesOwn()
    {
        using var app = new HeadlessApp();
        ExpectError("No provider found");
        Assert.Equal("empty", Source);
        // Falling back to the empty settings registers nothing, so a required lookup still throws
        // here.
        Assert.Throws<InvalidOperationException>(static () => IRequiredService<Shipped>.Service);
        ServiceRegistry.Register(new Shipped(new("module")));
        Assert.Equal("module", Source);
        ServiceRegistry.Register(new External(new("game")));
        Assert.Equal("game", Source);
    }
}
