namespace Vantle;

/// <summary>Reads KEY=value lines from a ".env" file beside the assets and from the shipped text "env".</summary>
public static class Env
{
    private static readonly PerRun<Dictionary<string, string>> variables =
        new(() => ParseEnvironmentFile(File.Exists(EnvPath) ? File.ReadAllText(EnvPath) : ""));
    private static readonly PerRun<Dictionary<string, string>> builtInVariables = new(() =>
        ParseEnvironmentFile(Assets.LoadText("env") ?? ""));

    public static string EnvPath => Path.Combine(Assets.Folder, "../", ".env");
    public static string ResourcesDirPath => Assets.Folder;
    public static string BuiltInEnvPath => Path.Combine(ResourcesDirPath, "env.txt");

    /// <summary>Reads both files again at their next use.</summary>
    public static void Load()
    {
        variables.Reset();
        builtInVariables.Reset();
    }

    /// <summary>Keys come out in upper case, values without quotes. Of a key named twice the last value counts.</summary>
    public static Dictionary<string, string> ParseEnvironmentFile(string contents)
    {
        var pairs = new Dictionary<string, string>();
        foreach (var line in contents.Trim().Split('\n'))
            if (!line.StartsWith('#') && line.Split('=', 2) is [var key, var value])
                pairs[key.Trim().ToUpperInvariant()] = value.Trim().Trim('"', '\'');
        return pairs;
    }

    /// <summary>Looks the key up among the shipped variables.</summary>
    public static bool TryParse(string key, out string value)
    {
        value = builtInVariables.Value.GetValueOrDefault(key, "");
        return builtInVariables.Value.ContainsKey(key);
    }

    public static bool TryParse(string key, out bool value) => bool.TryParse(TextOf(key), out value);
    public static bool TryParse(string key, out double value) => double.TryParse(TextOf(key), out value);
    public static bool TryParse(string key, out float value) => float.TryParse(TextOf(key), out value);
    public static bool TryParse(string key, out int value) => int.TryParse(TextOf(key), out value);

    /// <summary>Logs the keys. Values are masked, for these files hold secrets.</summary>
    public static void LogEnv()
    {
        foreach (var key in variables.Value.Keys) Debug.Log($"[.env] {key} ***");
        foreach (var key in builtInVariables.Value.Keys) Debug.Log($"[builtIn env]{key} ***");
    }

    /// <summary>Sets a variable of the process, unless that has a value already.</summary>
    public static void SetSystemVariable(string key, object value)
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable(key))) Environment.SetEnvironmentVariable(key, value.ToString());
    }

    private static string? TextOf(string key) => builtInVariables.Value.GetValueOrDefault(key);
}
