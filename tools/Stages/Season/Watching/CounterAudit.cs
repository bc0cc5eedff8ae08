using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.UI;

namespace Stages;

/// <summary>Holds what counters show against what is saved, and what a launch finds against what the last one left.</summary>
internal sealed class CounterAudit(SeasonDiary diary)
{
    /// <summary>Seconds that rewards may take to fly into their counters.</summary>
    private const float LongestFlight = 8;

    private string? _left;

    /// <summary>How many the player owns of each kind, boosters first.</summary>
    public static IEnumerable<int> Helpers => Enum.GetValues<IDs.Booster>().Select(Data.GetBoosters)
        .Concat(Enum.GetValues<IDs.PowerUp>().Select(Data.PlayerModel.GetPowerUp));

    private static DataManager Data => DataManager.Instance;

    /// <summary>Waits for the counters to settle. False when a popup came between, and nothing could be checked.</summary>
    public bool CheckHome(HeadlessApp app, HomeUIRoot home)
    {
        for (var end = Time.RealNow + LongestFlight; Differences(home).Any() && Time.RealNow < end;) app.Step(LevelPlayer.LongFrame);
        if (ScreenTapper.TopPanel != null) return false;
        foreach (var difference in Differences(home)) diary.Fault(difference);
        return true;
    }

    public void CheckBoosters()
    {
        foreach (var button in Scenes.FindAll<BoosterButton>().Where(static button => button.Shows("badge")))
        {
            var saved = Data.GetBoosters(button.Type);
            if (!button.Texts().Contains(saved > 0 ? $"{saved}" : "+")) diary.Fault($"the counter of {button.Type} does not show {saved}");
        }
    }

    public void NoteLeaving() => _left = Possessions();

    public void CheckLaunch()
    {
        if (_left != null && _left != Possessions()) diary.Fault($"the player left with {_left} and finds {Possessions()}");
    }

    private IEnumerable<string> Differences(HomeUIRoot home)
    {
        var saved = new PlayerData();
        saved.Load(Preferences.GetText(Data.PlayerData.key));
        if (diary.Coins.Balance != saved.coins) yield return $"{saved.coins} coins are saved, but {diary.Coins.Balance} were reported";
        foreach (var view in home.Owner.GetAllInChildren<CurrencyView>())
        {
            // Lives that grow back are not saved: the next launch counts them from the clock.
            var (what, amount) = view is LiveView ? ("lives", Data.PlayerData.live) : ("coins", saved.coins);
            if (view is not LiveView { CurInfLiveDuration: > 0 } && !view.Texts().Contains($"{amount}"))
                yield return $"the counter shows {view.CurrentValue} of {amount} {what}";
        }
        foreach (var chest in home.Owner.GetAllInChildren<ChestButton>())
            if (chest.CurrentValue != chest.Progress.Value)
                yield return $"the counter of {chest.Name} shows {chest.CurrentValue} of {chest.Progress.Value} points";
    }

    private static string Possessions() =>
        $"level {Data.CurrentLevel}, {Data.PlayerData.coins} coins, {Data.PlayerData.currentStars} stars, "
        + $"helpers {string.Join(' ', Helpers)}";
}
