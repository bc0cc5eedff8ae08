using Vantle.Data;

namespace Vantle;

/// <summary>The framework's own settings, from the sheet of this name: addresses of servers, and keys.</summary>
public sealed partial class Configuration : ConfigCollection
{
    private static readonly PerRun<Configuration> s_instance = new(Load);

    public SerializableDictionary<string, string> keyValues = [];

    public static Configuration Instance => s_instance.Value;
    public static SerializableDictionary<string, string> KeyValues => Instance.keyValues;

    public override void LoadData() => LoadFields(nameof(Configuration));

    private static Configuration Load()
    {
        var configuration = new Configuration();
        configuration.LoadData();
        return configuration;
    }
}
