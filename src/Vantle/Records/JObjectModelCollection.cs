using System.Reflection;

namespace Vantle.Data.JObject;

/// <summary>
/// All saved models of a game. Override <see cref="Load"/> to create them; they are called in that order, the session first. One that
/// throws is logged, and the others are still called.
/// </summary>
public abstract class JObjectModelCollection
{
    private readonly List<IJObjectModel> m_models = [];

    public readonly SessionModel session = new();

    /// <summary>Creates the models with their records.</summary>
    public virtual void Load()
    {
        m_models.Clear();
        CreateModel(session, "SessionData");
    }

    protected void CreateModel<TData>(JObjectModel<TData> model, string? key = null, TData? defaultVal = null)
        where TData : JObjectData, new()
    {
        key ??= model.key;
        model.key = key.Length == 0 ? typeof(TData).Name : key;
        model.data = JObjectDB.CreateCollection(model.key, defaultVal);
        model.Init();
        m_models.Add(model);
    }

    protected void CreateModel<TData>(JObjectModel<TData> model, TData defaultVal) where TData : JObjectData, new() =>
        CreateModel(model, model.key, defaultVal);

    /// <summary>Fills the fields marked with <see cref="InjectAttribute"/>.</summary>
    public void InjectDependencies()
    {
        foreach (var model in m_models)
            foreach (var field in GetInjectFields(model.GetType()))
                field.SetValue(model, Resolve(field.FieldType) ?? throw new InvalidOperationException(
                    $"[Inject] Cannot resolve '{field.FieldType.Name}' for '{model.GetType().Name}.{field.Name}'. "
                    + "Register it via CreateModel() in Load() before PostLoad() is called. Currently registered: "
                    + string.Join(", ", m_models.Select(static m => m.GetType().Name))));
    }

    private static IEnumerable<FieldInfo> GetInjectFields(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static field => field.IsDefined(typeof(InjectAttribute)));

    private object? Resolve(Type type) =>
        (object?)m_models.Find(type.IsInstanceOfType) ?? m_models.Find(m => type.IsInstanceOfType(m.Data))?.Data;

    public void PostLoad() =>
        ForEachModel((Now: UtcNow, Offline: session.GetOfflineSeconds()), static (m, t) => m.OnPostLoad(t.Now, t.Offline));

    public void OnUpdate(float deltaTime) => ForEachModel(deltaTime, static (m, dt) => m.OnUpdate(dt));
    public void OnRemoteConfigFetched() => ForEachModel(0, static (m, _) => m.OnRemoteConfigFetched());

    public void OnPause(bool pause) => ForEachModel((Pause: pause, Now: UtcNow, Offline: pause ? 0 : session.GetOfflineSeconds()),
        static (m, t) => m.OnPause(t.Pause, t.Now, t.Offline));

    /// <summary>Tells the models that so many seconds have passed without frames and without a pause event.</summary>
    public void OnAbsence(int seconds) =>
        ForEachModel((Now: UtcNow, Offline: seconds), static (m, t) => m.OnPause(false, t.Now, t.Offline));

    /// <summary>Writes all records and every other preference to the disk. False if one of them did not get there.</summary>
    public bool Save()
    {
        ForEachModel(UtcNow, static (m, now) => m.OnPreSave(now));
        var complete = ForEachModel(0, static (m, _) => m.Save());
        RPlayerPrefContainer.SaveChanges();
        return Engine.Preferences.Save() && complete;
    }

    /// <summary>Takes over records from elsewhere, by key. Keys that belong to no model are left alone.</summary>
    public void Import(IReadOnlyDictionary<string, object> data)
    {
        ForEachModel(data, static (model, records) =>
        {
            if (records.TryGetValue(model.Key, out var record)) model.Data.Load(GeneralJson.Write(record));
        });
        PostLoad();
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

    /// <summary>The first model of this type, or else the first such record; null if there is neither.</summary>
    public T? Get<T>() where T : class => Resolve(typeof(T)) as T;

    /// <summary>Takes over the records of an export text. Throws if that is not a JSON object of texts.</summary>
    public void Import(string jsonData)
    {
        if (GeneralJson.Read<Dictionary<string, string>>(jsonData) is not { } texts) return;
        foreach (var model in m_models)
            if (texts.TryGetValue(model.Key, out var text)) model.Data.Load(text);
        PostLoad();
    }
}
