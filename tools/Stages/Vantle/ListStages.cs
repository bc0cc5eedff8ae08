using Vantle.UI;

namespace Stages;

/// <summary>Long lists that keep only a screenful of cells.</summary>
[Stages]
public static class ListStages
{
    private static OptimizedScrollItemTest Cell(float width, float height)
    {
        var cell = new OptimizedScrollItemTest { mTxtIndex = Ui.Text("", 56) };
        Ui.Box("Cell", width, height).With([cell, new Image("cell"), cell.mTxtIndex]);
        return cell;
    }

    /// <summary>A grid in which one cell flies to another place, and two rows that scroll sideways.</summary>
    public static Stage Recycling => new(() =>
    {
        var grid = RecyclingViews.Build<OptimizedVerticalScrollView>(Cell(300, 180), 1000, 1100, spacing: 16);
        var row = RecyclingViews.Build<OptimizedHorizontalScrollView>(Cell(220, 220), 1000, 240, spacing: 16, horizontal: true);
        var line = RecyclingViews.Build<OptimizedScrollView>(Cell(160, 160), 1000, 180, spacing: 16, horizontal: true);
        grid.totalCellOnRow = 3;
        line.total = 500;
        Backdrop.With([grid.Top(100), row.Bottom(400), line.Bottom(160)]);
        grid.Init(1000, pForce: true);
        grid.AnimateItemMove(40, 30, static clone => clone.Get<OptimizedScrollItemTest>()!.mTxtIndex.Text = "40");
        row.Init(500, pForce: true);
        row.CenterChild(250);
    })
    { LookAfter = 1.8f };
}
