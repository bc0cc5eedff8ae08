/// <summary>A level under its name in the level database.</summary>
public class SOLevel(string name, LevelInfo level)
{
    public string Name { get; } = name;
    public LevelInfo level { get; set; } = level;

    /// <summary>Items to sort, golden ones not counted.</summary>
    public int GetTotalItemCount() =>
        level.cells.SelectMany(c => c.itemsLayer ?? []).SelectMany(l => l.items ?? []).Count(id => id > 0);
}
