using LiveOps.Data;
using LiveOps.UI;
using Vantle;

namespace Stages;

/// <summary>Sets the scene for the contests: a player with a name, online, on a Thursday in the bots' first year.</summary>
public static class Contests
{
    public const int Level = 48;

    private static readonly DateTime s_thursday = new(2026, 10, 15, 14, 0, 0);

    public static CompetitionModel Model => DataManager.Instance.CompetitionModel;
    public static PanelHome Panels => HomeUIRoot.PanelHome!;

    /// <summary>Lets the look-up of the player's country answer, which also tells the game that it is online.</summary>
    public static void GoOnline(string country = "GB")
    {
        var others = Http.StandIn;
        var address = GeneralJson.Write(new IPInfo { country = country });
        Http.StandIn = call => call.Url == WebRequestHelper.IP_INFO_API ? new HttpResult(200, address) : others?.Invoke(call);
        WebRequestHelper.ipInfo.country = country; // the answer takes a frame, and rounds begin before it
        WebRequestHelper.RequestIpInfo();
    }

    /// <summary>A stage at home. <paramref name="arrange"/> runs before it is built, <paramref name="act"/> once it stands.</summary>
    public static Stage Stage(Action arrange, Action act, float lookAfter = 2, int level = Level) =>
        AtHome.Stage(level, _ => act(), _ => Prepare(arrange), lookAfter);

    public static void Prepare(Action arrange)
    {
        var shift = s_thursday - TimeHelper.GetNow(utcTime: false);
        TimeHelper.Cheat.Value = true;
        TimeHelper.MinuteCheat.Value += (int)shift.TotalMinutes;
        TimeHelper.ResetCache();
        GoOnline();
        DataManager.Instance.PlayerData.userName = "Pepper";
        Model.OnPostLoad(TimeHelper.GetNowTimestamp(utcTime: true), 0);
        arrange();
        OfferStages.KeepQuiet(DataManager.Instance);
    }

    public static void PassMinutes(int minutes)
    {
        TimeHelper.MinuteCheat.Value += minutes;
        TimeHelper.ResetCache();
    }
}
