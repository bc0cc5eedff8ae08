/*
 * Times one frame of a virtual scrolling list at two lengths, to show that the cost hangs on the
 * rows in sight and not on the rows in the data. Run measures 20 rows and then 1,000 through
 * Measure, each in an app of its own, and prints both times, their ratio and the number of row
 * objects.
 */
using System.Numerics;
using Engine;
using Runtime.Common.UI;
using Vantle.UI;

namespace Workbench;

/// <summary>Compares a scrolling list of a thousand rows with one of twenty.</summary>
internal static class ListBench
{
    public static void Run()
    {
        Console.WriteLine("== Scrolling a list");
        var few = Measure(20);
        var many = Measure(1000);
        Bench.Row("Row objects for 1,000 rows", many.Rows, "", "about a screenful");
        Bench.Row("Frame with 20 rows", few.Frame, "ms");
        Bench.Row("Frame with 1,000 rows", many.Frame, "ms");
        Bench.Row("Ratio", many.Frame / few.Frame, "", "at most 1.2");
    }

    private static (int Rows, double Frame) Measure(int count)
    {
        using var app = new HeadlessApp();
        var row = new OptimizedScrollItemTest { mTxtIndex = Ui.Text("", 56) };
        Ui.Box("Row", 1032, 128).With([row, new Image("cell"), row.mTxtIndex]);
        var list = OptimizedVerticalScrollViewPadded.Build(row, 1080, 1300, spacing: 6);
        Scenes.Active.Add(Ui.Screen("Screen").With([list]));
        list.Init(count, pForce: true, startIndex: count / 2);

        var step = new Vector2(0, 20);
        var frame = Bench.Median(() =>
        {
            // The direction comes from the half the list is in, not from turning the last step
            // round, so several frames in a row near an end keep the same way back.
            if (list.scrollView.Position.Y is < .02f or > .98f) step.Y = list.scrollView.Position.Y > .5f ? 20 : -20;
            list.container.AnchoredPosition += step;
            app.Step();
            Bench.Draw();
        });
        return (list.GetListItem().Count, frame);
    }
}
