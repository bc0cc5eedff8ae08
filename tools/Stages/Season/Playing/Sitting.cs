using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Orlexia.MagicCauldron;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Vantle;
using Vantle.UI;

namespace Stages;

/// <summary>One launch of the game, in which the player wins a few levels. A lost level is tried again while lives last.</summary>
internal sealed class Sitting
{
    /// <summary>After so many losses the player leaves without the wins.</summary>
    private const int MostLosses = 6;
    private const float LongestWithoutProgress = 600;

    private readonly HeadlessApp _app;
    private readonly Spender _spender;
    private readonly SeasonDiary _diary;
    private readonly RandomSource _chance;
    private readonly ScreenTapper _tapper;
    private readonly BoardPlay _board;
    private readonly HomeRound _round;
    private int _winsToGo;
    private int _losses;
    /// <summary>False until the round is done: the panels of events also lead to the next level.</summary>
    private bool _hasPressedPlay;

    public Sitting(HeadlessApp app, Spender spender, SeasonDiary diary, RandomSource chance)
    {
        _app = app;
        _spender = spender;
        _diary = diary;
        _chance = chance;
        _tapper = new(app, spender);
        _board = new(app, _tapper, spender, chance);
        _round = new(app, _tapper, spender);
    }

    private bool HasHadEnough =>
        _winsToGo <= 0 || _losses >= MostLosses || !(DataManager.Instance.HasEnoughLives || _spender.CanRefillLives);

    /// <summary>False when the player is stuck on the screen that is shown.</summary>
    public bool Play(int wins)
    {
        _winsToGo = wins;
        var deadline = Time.RealNow + LongestWithoutProgress;
        EventDispatcher.AddListener<LevelWonEvent>(_ => EndTry(won: true));
        EventDispatcher.AddListener<LevelLostEvent>(_ => EndTry(won: false));
        while (Move())
            if (Time.RealNow > deadline) return false;
        return true;

        void EndTry(bool won)
        {
            deadline = Time.RealNow + LongestWithoutProgress;
            if (won) _winsToGo--;
            else _losses++;
            _hasPressedPlay = false;
            _tapper.Forget();
            _board.NoteLevelEnd();
            _spender.NoteLevelEnd(won);
        }
    }

    /// <summary>One decision and the wait after it. False when the player leaves.</summary>
    private bool Move()
    {
        var panel = ScreenTapper.TopPanel;
        var isLoading = MasterUIRoot.Instance is not { IsLoading: false };
        _diary.Look(panel);
        if (panel != null) Answer(panel);
        else if (isLoading) GetPastCover();
        else if (GameDirector.Current is { LevelLoaded: true } director)
        {
            // The first levels follow one another without a way home.
            if (HasHadEnough && director is { HasAllowLevelInteraction: true, IsGameEnded: false }) return false;
            _board.Move();
            return true;
        }
        else if (HomeUIRoot.Instance is { } home && !MoveAtHome(home)) return false;

        // The reaction varies, or the pointer over the multipliers would always stop at the same one.
        for (var end = Time.RealNow + _chance.Range(.3f, 1.2f); Time.RealNow < end;) _app.Step(LevelPlayer.LongFrame);
        return true;
    }

    private void Answer(PanelController panel)
    {
        var isUnwanted = panel is PopupLevelFailed ? HasHadEnough : panel is PopupStartGame && !_hasPressedPlay;
        if (isUnwanted || _diary.Arrivals.IsArriving) _tapper.Dismiss();
        else if (panel is OrlexPanelController { Popup: MagicCauldronPopup board } && CauldronGuess.Move(_app, board)) return;
        else if (PowerUpChoice.Next(_tapper, _spender) is { } powerUp) _tapper.Tap(powerUp);
        else _tapper.Move();
    }

    /// <summary>False when all is seen and the player has had enough.</summary>
    private bool MoveAtHome(HomeUIRoot home)
    {
        var buttons = ButtonLooks.Reachable();
        var play = buttons.Find(static button => button.Name == "Play");
        if (home.CurrentPage != SnapScrollPage.Tab.Main) _round.LookAtPage(home.CurrentPage);
        else if (play == null) GetPastCover();
        else if (_diary.Arrivals.IsArriving) _diary.Arrivals.NotePlayIsFree(home);
        else if (!_round.OpenNext(buttons) && _diary.Counters.CheckHome(_app, home))
        {
            if (HasHadEnough) return false;
            _hasPressedPlay = true;
            _tapper.Tap(play);
        }
        return true;
    }

    /// <summary>While rewards fly only the header takes taps, and the player waits. What covers the header too wants an answer.</summary>
    private void GetPastCover()
    {
        if (!ButtonLooks.Reachable().Exists(static button => button.Is<CurrencyView>())) _tapper.Move();
    }
}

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

/// <summary>
/// Hammer and wand go along into a level that makes trouble. A player who has lost twice buys one. So does one who is well off, but
/// not while wins in a row bring both along for nothing.
/// </summary>
internal static class PowerUpChoice
{
    private const int LossesBeforeBuying = 2;

    /// <summary>The next power-up to tap on the open popup; null when the choice is made.</summary>
    public static Component? Next(ScreenTapper tapper, Spender spender)
    {
        if (!spender.ExpectsTrouble) return null;
        var buttons = ButtonLooks.Reachable().FindAll(static button => button.Is<PowerUpButton>());
        var unselected = buttons.FindAll(static button => button.Shows("btn-blue"));
        if (unselected.Find(button => Owned(button) > 0 && tapper.TapsOn(button) < 2) is { } owned) return owned;
        var hasChosen = unselected.Count < buttons.Count || buttons.Exists(button => tapper.TapsOn(button) > 0);
        var wouldBuy = spender.Losses >= LossesBeforeBuying || (Spender.IsWellOff && !Spender.HasStreak);
        if (hasChosen || !wouldBuy) return null;
        return unselected.ElementAtOrDefault(spender.Losses % 2) is { } wish && spender.CanGetHelp(Price(wish)) ? wish : null;
    }

    private static int Owned(Component button) => DataManager.Instance.PlayerModel.GetPowerUp(Enum.Parse<IDs.PowerUp>(button.Name));
    private static int Price(Component button) => Spender.Prices.GetPowerUpPrice(Enum.Parse<IDs.PowerUp>(button.Name));
}
