namespace Pexa;

/// <summary>A page of the debug canvas. Every class that implements it and has a parameterless constructor is found and shown.</summary>
public interface IDebuggerCategory
{
    string Name { get; }
    // The canvas reads each array once, when it draws the page. Null counts as empty.
    DebuggerButton[]? Buttons { get; }
    DebuggerField[]? Fields { get; }
    DebuggerObjectField[]? ObjectFields { get; }
}

/// <summary>A page that is named after its class, and empty but for what that class overrides.</summary>
public abstract class DebuggerCategoryT<T> : IDebuggerCategory
{
    public string Name => typeof(T).Name.CamelCaseToWords();
    public virtual DebuggerButton[] Buttons => [];
    public virtual DebuggerField[] Fields => [];
    public virtual DebuggerObjectField[] ObjectFields { get; set; } = [];
}

/// <summary>A row with a fixed text, or with a getter that is read again at every refresh.</summary>
public sealed record DebuggerField(string? Name = null, string? Value = null)
{
    public DebuggerField(string name, Func<string?> valueGetter) : this(name) => ValueGetter = valueGetter;

    public Func<string?>? ValueGetter { get; init; }

    /// <summary>Never throws: a getter's failure becomes the text.</summary>
    public string GetValue()
    {
        try { return (ValueGetter != null ? ValueGetter() : Value) ?? "null"; }
        catch (Exception error) { return $"<error: {error.Message}>"; }
    }
}

/// <summary>A row that shows all fields of an object, dumped again at every refresh.</summary>
public sealed record DebuggerObjectField(string? Name = null, object? Value = null);

/// <summary>An action on a page of the debug canvas.</summary>
public sealed record DebuggerButton(string? Name = null, Action? Action = null);
