namespace Pexa;

/// <summary>A page that is named after its class, and empty but for what that class overrides.</summary>
public abstract class DebuggerCategoryT<T> : IDebuggerCategory
{
    public string Name => typeof(T).Name.CamelCaseToWords();
    public virtual DebuggerButton[] Buttons => [];
    public virtual DebuggerField[] Fields => [];
    public virtual DebuggerObjectField[] ObjectFields { get; set; } = [];
}
