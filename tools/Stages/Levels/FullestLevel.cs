namespace Stages;

/// <summary>More than any level asks of the engine: 45 grills with 135 foods, all of them in front.</summary>
public static class FullestLevel
{
    private const int Grills = 45, InLine = 12, Foods = 15;

    public static LevelInfo Make() => new()
    {
        cells =
        [
            .. Enumerable.Range(0, Grills).Select(static i => new CellInfo
            {
                posX = i % InLine * 7 - 38,
                posY = 6 - i / InLine * 4,
                itemsLayer = [new() { items = [.. Enumerable.Range(3 * i, 3).Select(static n => n % Foods + 1)] }],
            }),
        ],
    };
}
