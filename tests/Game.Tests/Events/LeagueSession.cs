using LiveOps.Data;

namespace GameTests;

/// <summary>A player to whom the blitz and the delivery championship are open, on a Monday morning.</summary>
public abstract class LeagueSession : CompetitionSession
{
    protected LeagueSession()
    {
        Data.PlayerModel.SetLevel(48);
        Data.SaveNow();
    }

    protected static BlitzModel Blitz => Data.BlitzModel;
    protected static DeliveryChampModel Delivery => Data.DeliveryChampModel;

    /// <summary>Ends the game and starts it again so many seconds later.</summary>
    protected void Relaunch(double seconds)
    {
        Data.SaveNow();
        KillAndRestart(seconds);
        Data.Init();
    }

    /// <summary>Goes to a day on which the league has a round.</summary>
    protected Func<ILeagueModel> Enter(bool blitz)
    {
        if (blitz) Relaunch(4 * Day);
        return () => blitz ? Blitz : Delivery;
    }
}
