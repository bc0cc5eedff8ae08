using Orlexia.MagicCauldron;

namespace Stages;

/// <summary>Plays the Magic Cauldron by its hints: no colour goes to a place where it has broken before.</summary>
internal static class CauldronGuess
{
    /// <summary>Places a bottle, or waits for the board. False when there is nothing more to play.</summary>
    public static bool Move(HeadlessApp app, MagicCauldronPopup board)
    {
        var service = ServiceRegistry.Get<MagicCauldronService>();
        if (board.IsAnimation || (board.IsBlocked && !board.isTutorialRunning)) return true;
        if (service.IsRunComplete || !service.IsCanPlayAtleastOneTime()) return false;
        var coasters = board.Owner.GetAllInChildren<UIMagicCauldronElixirTray>()
            .FindAll(static tray => tray is { IsDefaultTray: true, Elixir: not null });
        var places = service.SelectingElixirs.Index().Where(static slot => slot.Item < 0).Select(static slot => slot.Index).ToArray();
        var colors = coasters.ConvertAll(static coaster => coaster.Elixir!.ID);
        if (places.Length == 0 || FirstColor(places, colors, service.GetAllPlayerTried()) is not { } color) return false;
        app.Tap(coasters[colors.IndexOf(color)].MoveRect.Owner, allowOthers: true);
        return true;
    }

    /// <summary>A colour for the first place that leaves one for each of the others; null when there is none.</summary>
    private static int? FirstColor(int[] places, List<int> colors, List<List<int>> tried) => colors
        .Where(color => !tried.Exists(guess => guess[places[0]] == color))
        .Where(color => places.Length == 1 || FirstColor(places[1..], colors.FindAll(other => other != color), tried) != null)
        .Cast<int?>().FirstOrDefault();
}
