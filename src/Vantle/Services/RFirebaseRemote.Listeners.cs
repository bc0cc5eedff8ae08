namespace Vantle.Service;

public static partial class RFirebaseRemote
{
    /// <summary>Subscribes to <see cref="OnFetched"/>, and calls the listener at once if values were fetched before.</summary>
    public static void RegisterOnFetchedEvent(Action? listener)
    {
        OnFetched += listener;
        if (Fetched) listener?.Invoke();
    }

    public static void UnregisterOnFetchedEvent(Action? listener) => OnFetched -= listener;

    /// <summary>The key's text in the stored backup; null if it has none.</summary>
    public static string? GetBackUpValue(string key) =>
        GeneralJson.TryRead<Dictionary<string, string>>(Preferences.GetText(BACK_UP_KEY), out var all) ? all.GetValueOrDefault(key) : null;
}
