namespace Engine;

/// <summary>A call that waits for its moment; its owner may cancel it.</summary>
public sealed class DelayedCall : INotCopied
{
    internal Component? Component;
    internal SceneObject Owner = null!;
    internal float Due;
    internal Action? Call;

    public void Cancel() => Call = null;
}
