namespace Pexa;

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
