/*
 * Hands what the mediation reports about an ad to the code that registered for it. Each kind of
 * callback has its own Handlers table: a Register method adds to it, and the matching On method
 * raises it. Raise runs the handlers one after another within the mediation's call, so a slow one
 * holds up the rest. Nothing here takes a handler out again.
 */
namespace Pexa.Advertisement.Max;

/// <summary>Passes each callback of the mediation to the listeners of that ad unit, then to those of all units.</summary>
public static class AdCallback
{
    /// <summary>In place of an id: every ad unit.</summary>
    public const string ANY_ID = "*";

    /// <summary>
    /// One signature serves all of these, so the compiler does not notice a handler or a raise that
    /// is wired to the wrong table.
    /// </summary>
    private static readonly Handlers<Action<EAdFormat, AdInfo>> s_loaded = new(), s_displayed = new(),
        s_clicked = new(), s_paid = new(), s_hidden = new();
    private static readonly Handlers<Action<EAdFormat, AdError>> s_loadFailed = new();
    private static readonly Handlers<Action<EAdFormat, AdError, AdInfo>> s_displayFailed = new();
    private static readonly Handlers<Action<EAdFormat, AdReward, AdInfo>> s_rewarded = new();

    public static void RegisterOnAdLoadedEvent(string id, Action<EAdFormat, AdInfo> handler) => s_loaded.Add(id, handler);
    public static void RegisterOnAdLoadFailedEvent(string id, Action<EAdFormat, AdError> handler) => s_loadFailed.Add(id, handler);
    public static void RegisterOnAdDisplayedEvent(string id, Action<EAdFormat, AdInfo> handler) => s_displayed.Add(id, handler);
    public static void RegisterOnAdDisplayFailedEvent(string id, Action<EAdFormat, AdError, AdInfo> handler) =>
        s_displayFailed.Add(id, handler);
    public static void RegisterOnAdClickedEvent(string id, Action<EAdFormat, AdInfo> handler) => s_clicked.Add(id, handler);
    public static void RegisterOnAdRevenuePaidEvent(string id, Action<EAdFormat, AdInfo> handler) => s_paid.Add(id, handler);
    public static void RegisterOnAdReceivedRewardEvent(string id, Action<EAdFormat, AdReward, AdInfo> handler) =>
        s_rewarded.Add(id, handler);
    public static void RegisterOnAdHiddenEvent(string id, Action<EAdFormat, AdInfo> handler) => s_hidden.Add(id, handler);

    // The mediation calls these.
    public static void OnLoaded(EAdFormat format, string id, AdInfo info) => s_loaded.Raise(id, h => h(format, info));
    public static void OnAdLoadFailedEvent(EAdFormat format, string id, AdError error) => s_loadFailed.Raise(id, h => h(format, error));
    public static void OnAdDisplayedEvent(EAdFormat format, string id, AdInfo info) => s_displayed.Raise(id, h => h(format, info));
    public static void OnAdDisplayFailedEvent(EAdFormat format, string id, AdError error, AdInfo info) =>
        s_displayFailed.Raise(id, h => h(format, error, info));
    public static void OnAdClickedEvent(EAdFormat format, string id, AdInfo info) => s_clicked.Raise(id, h => h(format, info));
    public static void OnAdRevenuePaidEvent(EAdFormat format, string id, AdInfo info) => s_paid.Raise(id, h => h(format, info));
    public static void OnAdReceivedRewardEvent(EAdFormat format, string id, AdReward reward, AdInfo info) =>
        s_rewarded.Raise(id, h => h(format, reward, info));
    public static void OnAdHiddenEvent(EAdFormat format, string id, AdInfo info) => s_hidden.Raise(id, h => h(format, info));

    /// <summary>The listeners of one kind of callback, by ad unit. One that throws does not stop the others.</summary>
    private sealed class Handlers<T>
    {
        private readonly PerRun<Dictionary<string, T[]>> _byId = new(() => []);

        /// <summary>
        /// Puts a longer copy in place of the old array instead of changing it. A Raise under way
        /// keeps the old one, so a handler may register another, which is first called at the next
        /// raise. A handler added twice is called twice.
        /// </summary>
        public void Add(string id, T handler) => _byId.Value[id] = [.. Of(id), handler];

        public void Raise(string id, Action<T> call)
        {
            // Both arrays are fetched before the first call. With A and B under "x" and C under
            // ANY_ID, a raise for "x" calls A, B, C, and one for "y" calls only C.
            foreach (var handler in Of(id).Concat(Of(ANY_ID)))
            {
                try { call(handler); }
                catch (Exception error) { Log.Exception(error, nameof(AdCallback)); }
            }
        }

        /// <summary>
        /// An id without listeners gives an empty array, so neither Add nor Raise needs a case for
        /// it.
        /// </summary>
        private T[] Of(string id) => _byId.Value.GetValueOrDefault(id, []);
    }
}
