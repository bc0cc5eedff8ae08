namespace Pexa;

/// <summary>An action on a page of the debug canvas.</summary>
public sealed record DebuggerButton(string? Name = null, Action? Action = null);
