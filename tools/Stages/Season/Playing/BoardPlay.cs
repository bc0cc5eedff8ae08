using LiveOps.Data;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.UI;

namespace Stages;

/// <summary>The <see cref="CasualPlayer"/> in a season: it also follows lessons, and seeks help when the tray is nearly full.</summary>
internal sealed class BoardPlay(HeadlessApp app, ScreenTapper tapper, Spender spender, RandomSource chance)
{
    /// <summary>The share of last holes that the player notices before filling them.</summary>
    private const float Alertness = .6f;
    /// <summary>The percent of a level below which starting anew is cheaper than any help.</summary>
    private const float WorthSaving = 25;
    private const int MostHelpsInATry = 2;
    /// <summary>Longer than it watches travelling grills: a tap meanwhile would be the game's choice, not the player's.</summary>
    private const float PauseBeforeLesson = 15;

    private readonly CasualPlayer _habit = new(chance.Range(0, int.MaxValue));
    private double _lastTap;
    private int _helps;

    private static GameDirector Director => GameDirector.Instance;
    private static DataManager Data => DataManager.Instance;

    public void NoteLevelEnd() => _helps = 0;

    /// <summary>Taps something, or waits for a frame.</summary>
    public void Move()
    {
        var pause = (float)(Time.Now - _lastTap);
        if (Director.IsReadyForTap && _habit.Choose(pause) is { } item && !IsCovered(item))
        {
            if (!WouldMakeItTight(item) || !GetHelp()) app.Tap(item, allowOthers: true);
            _lastTap = Time.Now;
        }
        else if (pause > PauseBeforeLesson && Time.FrameNumber % 10 == 0) FollowLesson();
        app.Step(LevelPlayer.LongFrame);
    }

    private static bool IsCovered(GoodsItem item) => Input.AllAt(item.Owner.MiddlePixel()) is [{ HasRect: true }, ..];

    /// <summary>In a level that makes trouble, a player with plenty of coins does not wait for the tray's last place.</summary>
    private int TightPlaces => spender is { HasPlenty: true, ExpectsTrouble: true } ? 2 : 1;

    /// <summary>Open holes that neither hold an item nor await one.</summary>
    private static int PlacesLeft =>
        Director.CacheHoles.Owner.GetAllInChildren<CacheHole>().Count(static hole => !hole.IsLocked && hole.IsFree);

    private bool WouldMakeItTight(GoodsItem item) =>
        PlacesLeft <= TightPlaces && item is not GoldenItem && !item.IsMoveableToBox;

    /// <summary>Uses a booster that it has, or buys one help in a level that matters. False when it plays on without.</summary>
    private bool GetHelp()
    {
        if (_helps >= MostHelpsInATry || Director.GameDifficultyManager.LevelProgress < WorthSaving) return false;
        if (chance.Value > Alertness) return false;
        var boosters = Scenes.FindAll<BoosterButton>().FindAll(static button => button.Shows("btn-blue") && button.CheckCanUseBooster());
        var helpers = boosters.Where(static button => Data.GetBoosters(button.Type) > 0).ToList<Component>();
        var wouldBuy = Spender.IsWellOff || (_helps == 0 && (spender.ExpectsTrouble || Spender.IsLevelHalfWon));
        if (helpers.Count == 0 && wouldBuy) helpers = ForSale(boosters);
        if (helpers.Count == 0) return false;
        _helps++;
        app.Tap(helpers[chance.Range(0, helpers.Count)], allowOthers: true);
        return true;
    }

    private List<Component> ForSale(List<BoosterButton> boosters) =>
    [
        .. boosters.Where(button => spender.CanGetHelp(Spender.Prices.GetBoosterPrice(button.Type))),
        .. Scenes.FindAll<BoxSlot>().Where(slot => !slot.IsUnlocked && spender.CanGetHelp(Spender.Prices.adBoxPrice)).Take(1),
    ];

    /// <summary>A lesson leaves one thing within reach, or goes on at any tap.</summary>
    private void FollowLesson()
    {
        if (ButtonLooks.Reachable() is [var only]) tapper.Tap(only);
        else if (!Director.HasAllowLevelInteraction || Input.IsOverInterface) app.Tap(Screen.Size / 2);
        else if (Director.ChooseItemToTap() is { } item) app.Tap(item, allowOthers: true);
    }
}
