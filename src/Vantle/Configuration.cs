namespace Vantle;

/// <summary>The framework's own settings, from the sheet of this name: addresses of servers, and keys.</summary>
public sealed class Configuration
{
    private static Configuration? m_Instance;

    static Configuration() => App.Stopped += static () => m_Instance = null;

    public SerializableDictionary<string, string> keyValues = [];

    public static Configuration Instance =>
        m_Instance ??= FieldJson.Read<Configuration>(Assets.LoadText("sheets/" + nameof(Configuration)) ?? "{}");
    public static SerializableDictionary<string, string> KeyValues => Instance.keyValues;
}
