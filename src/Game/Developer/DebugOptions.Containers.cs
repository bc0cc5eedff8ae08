namespace LiveOps;

// Features bring option containers of their own, each behind a switch that a part of this class in the feature's folder adds.
public sealed partial class DebugOptions
{
    private readonly List<object> m_containers = [];

    /// <summary>What the console shows: these options, then the containers that are switched on.</summary>
    public IReadOnlyList<object> Containers => m_containers;

    /// <summary>Creates or drops the container in a field. One that is shown again starts fresh.</summary>
    /// <example><code>
    /// [Category("LiveOps")] public bool ToggleBlitz { get => m_blitzOptions != null; set => ShowContainer(ref m_blitzOptions, value); }
    /// </code></example>
    private void ShowContainer<T>(ref T? container, bool shown) where T : class, new()
    {
        if (shown && container == null)
        {
            container = new T();
            m_containers.Add(container);
        }
        else if (!shown && container != null)
        {
            m_containers.Remove(container);
            container = null;
        }
    }
}
