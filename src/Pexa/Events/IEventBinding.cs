namespace Pexa;

/// <summary>What the bus reads of a binding.</summary>
public interface IEventBinding<T>
{
    /// <summary>Higher ones are called first.</summary>
    int Priority { get; set; }
    Action<T>? OnEvent { get; set; }
    Action? OnEventNoArgs { get; set; }
}
