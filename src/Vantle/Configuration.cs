using Vantle.Data;

namespace Vantle;

/// <summary>The framework's own settings, from the sheet of this name: addresses of servers, and keys.</summary>
public sealed partial class Configuration
{
    private static readonly PerRun<Configuration> s_instance = new(Load);

    public SerializableDictionary<string, string> keyValues = [];

    public static Configuration Instance => s_instance.Value;
    public static SerializableDictionary<string, string> KeyValues => Instance.keyValues;

    private static Configuration Load()
    {
        var configuration = new Configuration();
        ConfigCollection.LoadInto(nameof(Configuration), configuration);
        return configuration;
    }
}
