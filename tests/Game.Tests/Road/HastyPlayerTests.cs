using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;
using Runtime.Manager;

namespace GameTests;

/// <summary>
/// Taps buttons, food and nothing in particular at any time, twice if need be, pulls at the window and goes away in between.
/// Wherever that leads, a patient player finds a way on.
/// </summary>
public sealed class HastyPlayerTests : RoadPlayer
{
    private const int Taps = 250, HighestLevel = 20;

    /// <summary>What a patient player would rather tap first.</summary>
    private static readonly string[] s_waysOn = ["Ad/Close", "CANCEL", "Claim", "Try again", "Free", "Quit", "Resume",
        "Save", "Start", "Video", "Close", "PopupReward", "PopupRewardChest", "Play", "tab-home"];

    private RandomSource _chance = null!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void ThereIsAWayOnFromEverywhere(int seed)
    {
        _chance = new(seed);
        App.Step();
        Data.PlayerData.level = _chance.Range(1, HighestLevel);
        Data.PlayerData.coins = 300 * _chance.Range(0, 3);
        Data.PlayerData.live = _chance.Range(0, 6);
        Data.Save(now: true);
        Restart();
        ((TestAds)IGlobalService<IAdMediation>.Global!).Market.ShowSeconds = 6 * (seed - 1); // at once, late, and too late
        for (var i = 0; i < Taps; i++)
        {
            Act(_chance.Range(0, 100));
            App.Run(_chance.Range(0, 2) * _chance.Range(0f, .8f));
        }
        App.Resize(1080, 1920);
        App.RunUntil(GoOn, limit: 400, "a won level");
    }

    private void Act(int what)
    {
        switch (what)
        {
            case < 45 when Scenes.FindAll<Control>() is { Count: > 0 } controls:
                var control = controls[_chance.Range(0, controls.Count)];
                for (var taps = _chance.Range(1, 3); taps > 0 && control.Owner is { IsDestroyed: false, ActiveInHierarchy: true }; taps--)
                    App.Tap(control, allowOthers: true);
                break;
            case < 80 when Director.IsAlive()
                && Director.EntitiesManager.FrontLayerItems.FindAll(static item => item.Owner.ActiveInHierarchy) is { Count: > 0 } food:
                App.Tap(food[_chance.Range(0, food.Count)], allowOthers: true);
                break;
            case < 90:
                App.Tap(Screen.Size * new Vector2(_chance.Range(0f, 1f), _chance.Range(0f, 1f)));
                break;
            case < 96:
                App.PressKey(Key.Escape);
                break;
            case < 98:
                App.Resize(_chance.Range(300, 1500), _chance.Range(300, 1900));
                break;
            default:
                App.SetPaused(true);
                App.Skip(_chance.Range(0, 4000));
                App.SetPaused(false);
                break;
        }
    }

    /// <summary>One step of the patient player, who is content when a win is paid.</summary>
    private bool GoOn()
    {
        if (Sees("Ad")) App.Run(6);
        ServeNext();
        if (TutorialManager.Instance.IsBusy) TryTap("b_ShoppingCart"); // a lesson may wait for it
        // Nobody insists on what does not help.
        App.Run((_chance.Range(0, 3) > 0 ? s_waysOn : [.. s_waysOn.OrderBy(_ => _chance.Range(0, 100))]).Any(TryTap) ? .3f : .05f);
        return Sees("PanelWinReward");
    }
}
