namespace Engine;

/// <summary>A copy of a list to walk while hooks change the original. Its memory is used again after it is disposed.</summary>
internal readonly struct Snapshot<T> : IDisposable
{
    private static readonly Stack<List<T>> s_spare = [];

    private Snapshot(List<T> items) => Items = items;

    public List<T> Items { get; }

    public static Snapshot<T> Empty() => new(s_spare.TryPop(out var spare) ? spare : []);

    public static Snapshot<T> Of(List<T> original)
    {
        var snapshot = Empty();
        snapshot.Items.AddRange(original);
        return snapshot;
    }

    public void Dispose()
    {
        Items.Clear();
        s_spare.Push(Items);
    }
}
