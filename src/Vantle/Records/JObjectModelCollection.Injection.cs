using System.Reflection;

namespace Vantle.Data.JObject;

// How models find each other.
public abstract partial class JObjectModelCollection
{
    private static readonly PerRun<Dictionary<Type, FieldInfo[]>> s_injectFieldCache = new(() => []);

    /// <summary>The model that is of a type, or whose record is; null for a type that none has.</summary>
    private readonly Dictionary<Type, IJObjectModel?> m_resolveCache = [];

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
