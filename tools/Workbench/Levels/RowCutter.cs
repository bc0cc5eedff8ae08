using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Cuts the rows of a sketch that are still to be filled: foods move from one to another, mostly further back, out of the reach of
/// hammer and wand. The front rows, narrow grills, every named food and the number of rows and foods stay.
/// </summary>
internal static class RowCutter
{
    private const int MostMoves = 8, Spots = 3;
    /// <summary>The others go either way.</summary>
    private const float ShareOfMovesBack = .5f;

    public static List<SketchedGrill> Cut(IReadOnlyList<SketchedGrill> grills, RandomSource chance)
    {
        var rows = grills.Select(static grill => grill.Rows.Select(static row => row.ToCharArray()).ToList()).ToList();
        var open = rows.Zip(grills).Where(static pair => !pair.Second.IsNarrow).SelectMany(static pair => pair.First.Index().Skip(1))
            .Where(static row => row.Item.All(static spot => spot is LevelSketch.Open or LevelSketch.Empty))
            .OrderBy(static row => row.Index).Select(static row => row.Item).ToList();
        for (var moves = open.Count < 2 ? 0 : chance.Range(1, MostMoves + 1); moves > 0; moves--)
        {
            var near = chance.Range(0, open.Count);
            var far = chance.Range(0, open.Count);
            if (near > far && chance.Value < ShareOfMovesBack) (near, far) = (far, near);
            var (from, to) = (open[near], open[far]);
            if (from == to || Foods(from) < 2 || Foods(to) == Spots) continue;
            Turn(from, LevelSketch.Open, LevelSketch.Empty);
            Turn(to, LevelSketch.Empty, LevelSketch.Open);
        }
        return [.. grills.Zip(rows, static (grill, cut) => grill with { Rows = cut.ConvertAll(static row => new string(row)) })];

        void Turn(char[] row, char before, char after)
        {
            var spots = Enumerable.Range(0, row.Length).Where(spot => row[spot] == before).ToList();
            row[spots[chance.Range(0, spots.Count)]] = after;
        }

        static int Foods(char[] row) => row.Count(static spot => spot == LevelSketch.Open);
    }
}
