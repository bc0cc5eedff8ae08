namespace Stages;

[Stages]
public static class FoodStages
{
    /// <summary>The names of all foods, in their order.</summary>
    public static IReadOnlyList<string> Foods { get; } =
        [.. Directory.GetFiles(Path.Combine(Assets.Folder, "art"), "food-??-*.svg").Order()
            .Select(static f => Path.GetFileNameWithoutExtension(f))];

    /// <summary>As small as players meet them, and in grey: a new food must stay apart from the others in both.</summary>
    public static Stage Sheet =>
        new(static () => Backdrop.Plain(Ui.Column("Sheets", spacing: 90).With([Grid(Look.Default), Grid(Look.Grayscale)])));

    private static SceneObject Grid(Look look)
    {
        var size = 90 * 2340f / 1920; // 90 pixels in a window that is 1920 high
        var grid = Ui.Box("Foods", 1000, 640).With([new GridLayout { CellSize = new(size), Spacing = new(50), Columns = 6 }]);
        foreach (var food in Foods) grid.Add(Ui.Box(new Image(food) { Look = look }));
        return grid;
    }
}
