namespace LiveOps.Config;

/// <summary>The game's static tables, and the values that can be tuned from outside.</summary>
public sealed class DataConfigCollection
{
    private static DataConfigCollection? s_instance;

    static DataConfigCollection() => App.Stopped += static () => s_instance = null;

    public static DataConfigCollection Instance => s_instance ??= new();

    public RemoteConfigCollection remote = new();
}
