namespace Engine;

public static partial class Preferences
{
    private static void Put(string key, object value) => s_values[key] = value;
    private static void Remove(string key) => s_values.Remove(key);
    private static void RemoveAll() => s_values.Clear();
    public static void Save() { }
}
