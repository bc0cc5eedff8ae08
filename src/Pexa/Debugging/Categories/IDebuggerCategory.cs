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
