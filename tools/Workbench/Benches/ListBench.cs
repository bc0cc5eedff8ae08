/*
 * Checks that the cost of a scrolling frame hardly depends on the length of the list. Measure
 * builds a ranked list in an app of its own, scrolls it a step per frame and returns the row
 * objects and the time; Run compares two lengths and sets a limit only on their ratio, which
 * cancels out the speed of the machine.
 */
using System.Numerics;
using Engine;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Common.UI;

namespace Workbench;

/// <summary>Compares scrolling standings of a thousand rows with those of twenty.</summary>
internal static class ListBench
{
    public static void Run()
    {
        Console.WriteLine("== Scrolling a list");
        Measure(20); // the first run pays for the compiler
        var few = Measure(20);
        var many = Measure(1000);
        Bench.Row("Row objects for 1,000 rows", many.Rows, "", "about a screenful");
        Bench.Row("Frame with 20 rows", few.Frame, "ms");
        Bench.Row("Frame with 1,000 rows", many.Frame, "ms");
        Bench.Limit("Ratio", many.Frame / few.Frame, "", 1.2);
    }

    private static (int Rows, double Frame) Measure(int count)
    {
        using var app = new HeadlessApp();
        var records = Enumerable.Range(1, count).Select(static number => BotRecords.Create(number, "GB", [])).ToList();
        LeaderboardRecordData.SortAndRank(records);
        var list = OptimizedVerticalScrollViewPadded.Build(LeaderboardRecordScrollItem.Build(new()), 1080, 1300, spacing: 6);
        LeaderboardRecordScrollItem.Bind(list, index => records[index]);
        Scenes.Active.Add(Ui.Screen("Screen").With([list]));
        list.Init(count, pForce: true, startIndex: count / 2);

        var step = new Vector2(0, 20);
        var frame = Bench.Quick(() =>
        {
            // The end that is near decides the direction. Merely flipping the sign would turn the
            // list back again if the next frame were still within the outer .02.
            if (list.scrollView.Position.Y is < .02f or > .98f) step.Y = list.scrollView.Position.Y > .5f ? 20 : -20;
            list.container.AnchoredPosition += step;
            app.Step();
            Bench.Draw();
        });
        return (list.GetListItem().Count, frame);
    }
}
