namespace Pexa;

/// <summary>A row that shows all fields of an object, dumped again at every refresh.</summary>
public sealed record DebuggerObjectField(string? Name = null, object? Value = null);
