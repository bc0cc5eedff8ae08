namespace Vantle.UI;

// How often panels have been shown since the program started.
public partial class PanelController
{
    private static readonly PerRun<Dictionary<(Type Type, string Name), int>> s_sessionShowCounts = new(static () => []);

    private static Dictionary<(Type Type, string Name), int> ShowCounts => s_sessionShowCounts.Value;

    /// <summary>How often panels of this type and this object name have begun to show.</summary>
    public int SessionShowCount => ShowCounts.GetValueOrDefault((GetType(), Name));

    /// <summary>How often panels of exactly this type have begun to show: those of one object name, or all without a name.</summary>
    public static int GetSessionShowCount<T>(string? name = null) where T : PanelController => string.IsNullOrEmpty(name)
        ? ShowCounts.Where(static count => count.Key.Type == typeof(T)).Sum(static count => count.Value)
        : ShowCounts.GetValueOrDefault((typeof(T), name));

    private void CountShow() => ShowCounts[(GetType(), Name)] = SessionShowCount + 1;
}
