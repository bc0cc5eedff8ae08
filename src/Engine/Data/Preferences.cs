namespace Engine;

/// <summary>
/// A key-value store that outlives the program. A value is visible at once, and reaches the disk in one transaction at
/// <see cref="Save"/>, at pause and at quit.
/// </summary>
public static partial class Preferences
{
    private static readonly Dictionary<string, object> s_values = [];

    public static bool Has(string key) => s_values.ContainsKey(key);
    public static int GetInt(string key, int otherwise = 0) => s_values.GetValueOrDefault(key) is int value ? value : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => s_values.GetValueOrDefault(key) is float value ? value : otherwise;
    public static string GetText(string key, string otherwise = "") => s_values.GetValueOrDefault(key) as string ?? otherwise;
    public static bool GetBool(string key, bool otherwise = false) => GetInt(key, otherwise ? 1 : 0) != 0;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, bool value) => Put(key, value ? 1 : 0);
    /// <summary>Null deletes the key.</summary>
    public static void Set(string key, string? value)
    {
        if (value == null) Remove(key);
        else Put(key, value);
    }

    public static void Delete(string key) => Remove(key);
    public static void DeleteAll() => RemoveAll();
}
