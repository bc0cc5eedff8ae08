using System.Reflection;

namespace Vantle.Data.JObject;

/// <summary>
/// All saved models of a game. Override <see cref="Load"/> to create them; they are called in that order, the session first. One that
/// throws is logged, and the others are still called.
/// </summary>
public abstract class JObjectModelCollection
{
    protected readonly List<IJObjectModel> m_models = [];

    public readonly SessionModel session = new();

    private static readonly PerRun<Dictionary<Type, FieldInfo[]>> s_injectFieldCache = new(() => []);

    /// <summary>The model that is of a type, or whose record is; null for a type that none has.</summary>
    private readonly Dictionary<Type, IJObjectModel?> m_resolveCache = [];

    /// <summary>Creates the models with their records.</summary>
    public virtual void Load()
    {
        m_models.Clear();
        m_resolveCache.Clear();
        CreateModel(session, "SessionData");
    }

    /// <summary>Throws when another class's record has the key.</summary>
    protected void CreateModel<TData>(JObjectModel<TData> model, string? key = null, TData? defaultVal = null)
        where TData : JObjectData, new()
    {
        key ??= model.key;
        model.key = key.Length == 0 ? typeof(TData).Name : key;
        model.data = JObjectDB.CreateCollection(model.key, defaultVal)
            ?? throw new InvalidOperationException($"The key {model.key} belongs to a record of another class.");
        model.Init();
        m_models.Add(model);
        m_resolveCache.Clear();
    }

    protected void CreateModel<TData>(JObjectModel<TData> model, TData defaultVal) where TData : JObjectData, new() =>
        CreateModel(model, model.key, defaultVal);

    public virtual void PostLoad() =>
        ForEachModel((Now: UtcNow, Offline: session.GetOfflineSeconds()), static (m, t) => m.OnPostLoad(t.Now, t.Offline));

    public virtual void OnUpdate(float deltaTime) => ForEachModel(deltaTime, static (m, dt) => m.OnUpdate(dt));
    public void OnRemoteConfigFetched() => ForEachModel(0, static (m, _) => m.OnRemoteConfigFetched());

    public virtual void OnPause(bool pause) => ForEachModel(
        (Pause: pause, Now: UtcNow, Offline: pause ? 0 : session.GetOfflineSeconds()),
        static (m, t) => m.OnPause(t.Pause, t.Now, t.Offline));

    /// <summary>Tells the models that they have missed so many seconds without a pause event.</summary>
    public void OnAbsence(int seconds) =>
        ForEachModel((Now: UtcNow, Offline: seconds), static (m, t) => m.OnPause(false, t.Now, t.Offline));

    /// <summary>
    /// Tells the models that the clock was set while the game runs, after so many real seconds without frames. They hear it as at a start,
    /// but the session goes on.
    /// </summary>
    public void OnClockSet(int seconds) => ForEachModel((Session: session, Now: UtcNow, Offline: seconds), static (m, t) =>
    {
        if (m == t.Session) m.OnPause(false, t.Now, t.Offline);
        else m.OnPostLoad(t.Now, t.Offline);
    });

    /// <summary>Saves all records and every other preference. False if one of them did not get there.</summary>
    public virtual bool Save() => Store() & Engine.Preferences.Save();

    /// <summary>Puts all records into the preferences, which remain to be saved. False if one of them could not be written.</summary>
    internal bool Store()
    {
        ForEachModel(UtcNow, static (m, now) => m.OnPreSave(now));
        var complete = ForEachModel(0, static (m, _) => m.Save());
        RPlayerPrefContainer.SaveChanges();
        return complete;
    }

    /// <summary>
    /// Takes over records from elsewhere, by key. Keys that belong to no model are ignored, and a record that cannot be read is logged
    /// and stays as it was.
    /// </summary>
    public virtual void Import(IReadOnlyDictionary<string, object> data)
    {
        foreach (var model in m_models)
        {
            if (!data.TryGetValue(model.Key, out var record)) continue;
            var isRead = false;
            try { isRead = model.Data.Load(GeneralJson.Write(record)); }
            catch (Exception error) { Debug.LogError($"Error deserializing data for key: {model.Key} - {error.Message}"); }
            if (!isRead) Engine.Log.Error($"The imported {model.Key} cannot be read. This game keeps its own"); // also for players
        }
        PostLoad();
    }

    /// <summary>Takes over the records of an export text. Throws if that is neither empty nor a JSON object of texts.</summary>
    public virtual void Import(string jsonData)
    {
        if (JObjectDB.LoadExport(jsonData, m_models.Select(static model => model.Data))) PostLoad();
    }

    /// <summary>The live records by key.</summary>
    public Dictionary<string, object> GetData() => m_models.ToDictionary(static m => m.Key, static object (m) => m.Data);

    private static int UtcNow => TimeHelper.GetNowTimestamp(true);

    /// <summary>Calls every model; false if one of them threw.</summary>
    private bool ForEachModel<T>(T what, Action<IJObjectModel, T> call)
    {
        var succeeded = true;
        foreach (var model in m_models)
        {
            try { call(model, what); }
            catch (Exception error)
            {
                Engine.Log.Exception(error, model.GetType().Name);
                succeeded = false;
            }
        }
        return succeeded;
    }

    // How models find each other.

    /// <summary>The first model of this type, or else the first such record; null if there is neither.</summary>
    public T? Get<T>() where T : class => Resolve(typeof(T)) as T;

    /// <summary>Fills the fields marked with <see cref="InjectAttribute"/>. Throws for one that nothing fits.</summary>
    public void InjectDependencies()
    {
        foreach (var model in m_models)
            foreach (var field in GetInjectFields(model.GetType()))
                field.SetValue(model, Resolve(field.FieldType) ?? throw Unresolved(model, field));
    }

    private static FieldInfo[] GetInjectFields(Type type)
    {
        if (s_injectFieldCache.Value.TryGetValue(type, out var known)) return known;
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return s_injectFieldCache.Value[type] = Array.FindAll(fields, static field => field.IsDefined(typeof(InjectAttribute)));
    }

    private object? Resolve(Type type)
    {
        if (!m_resolveCache.TryGetValue(type, out var model)) m_resolveCache[type] = model = FindModel(type);
        return type.IsInstanceOfType(model) ? model : model?.Data;
    }

    private IJObjectModel? FindModel(Type type) =>
        m_models.Find(type.IsInstanceOfType) ?? m_models.Find(model => type.IsInstanceOfType(model.Data));

    private InvalidOperationException Unresolved(IJObjectModel model, FieldInfo field) => new(
        $"[Inject] Cannot resolve '{field.FieldType.Name}' for '{model.GetType().Name}.{field.Name}'. "
        + "Register it via CreateModel() in Load() before PostLoad() is called. Currently registered: "
        + string.Join(", ", m_models.Select(static m => m.GetType().Name)));
}
