using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.Manager.Pool;

namespace Stages;

/// <summary>
/// Plays shipped levels and random boards the way nobody should: taps anywhere, uses boosters, power-ups and continues, changes
/// the speed, and leaves in the middle of everything. Whatever fails, hangs, counts wrongly or stays behind throws.
/// </summary>
public sealed class WildPlay(HeadlessApp app, int seed)
{
    private const int HighestLevel = Constant.CURRENT_LOOP_LEVEL;
    /// <summary>Seconds of game time. A travelling line needs a while to bring its last food into sight.</summary>
    private const float LongestStandstill = 90;

    private readonly RandomSource _chance = new(seed);
    private readonly LevelPlayer _player = new(app);
    private readonly BoardAudit _audit = new();
    private readonly RowAudit _row = new();
    private bool? _result;
    private double _lastMove;

    /// <summary>Pieces of the board that are in use. Sparks go back by themselves, and may outlive their level.</summary>
    public static int LentPieces => PoolManager.Instance.Lent.Where(static p => p.Key != RainbowSparks.Key).Sum(static p => p.Value);

    /// <summary>How often each thing happened, by name.</summary>
    public Dictionary<string, int> Tally { get; init; } = [];

    private static GameDirector Director => GameDirector.Instance;
    private static bool IsInLesson => Director.CurrentPlayingLevel == 1 && Director.Tutorial.IsAlive();
    private static GameEventDispatcher Hub => GameDirector.EventDispatcher;

    public void Run(int levels)
    {
        string? error = null;
        void Listen(LogLevel level, string line) => error ??= level == LogLevel.Error ? line : null;
        Log.Written += Listen;
        try
        {
            Open();
            for (var i = 0; i < levels && error == null; i++)
            {
                Time.Scale = _chance.Range(.5f, 4f);
                if (!IsInLesson && _chance.Value < .8f) TakeRandomBoard();
                Play(frames: _chance.Value < .3f ? _chance.Range(0, 900) : int.MaxValue);
                Leave();
            }
        }
        catch (Exception) when (error != null) { } // what was logged first is the cause
        finally { Log.Written -= Listen; }
        if (error != null) throw new InvalidOperationException(error);
    }

    private void Open()
    {
        _player.Open(_chance.Range(1, HighestLevel));
        Hub.GameResultDisplayed = won => _result = won;
        Hub.ItemPicked += _ => _lastMove = Time.Now;
        Hub.GoldenItemPicked += _ => _lastMove = Time.Now;
    }

    private void TakeRandomBoard()
    {
        Count("random boards");
        Director.ReplaceLevel(RandomBoard.Make(_chance));
        app.Step();
        _player.WaitForTaps();
    }

    /// <summary>Until the level is won or given up, or for so many frames.</summary>
    private void Play(int frames)
    {
        _result = null;
        _lastMove = Time.Now;
        var haste = _chance.Range(.05f, 1f);
        var recklessness = _chance.Range(0, .4f);
        var spending = _chance.Range(0, 3) * .04f;
        for (; frames > 0 && _result != true; frames--)
        {
            if (_result == false && !TryContinue()) return;
            if (Time.Now - _lastMove > LongestStandstill) throw new InvalidOperationException("The board is stuck: " + Describe());
            if (!Director.IsGameEnded) Director.MainScreen.PopAllPanels();
            if (Director.HasAllowLevelInteraction && _chance.Value < haste) Act(recklessness, spending);
            if (IsInLesson && !Director.HasAllowLevelInteraction) app.Tap(Vector2.One);
            app.Step();
            _audit.Check();
            _row.Check();
        }
        Count(_result == true ? "wins" : "levels left in the middle");
    }

    /// <summary>To another level, or home and back.</summary>
    private void Leave()
    {
        DataManager.Instance.PlayerData.level = _chance.Range(1, HighestLevel);
        BringStarters();
        ChooseRules();
        var way = Pick([GameActionType.LevelReplayed, GameActionType.LevelNext, GameActionType.ReturnHome]);
        Hub.GameActionProceeded!(way);
        app.RunUntil(static () => Director.Flow.IsCancellationRequested, what: "the level's end");
        if (LentPieces > 0) throw new InvalidOperationException("Left behind: " + string.Join(' ', PoolManager.Instance.Lent));
        if (way != GameActionType.ReturnHome)
        {
            app.RunUntil(static () => !Director.LevelLoaded, what: "the next level");
            _player.WaitForTaps();
            return;
        }
        app.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_HOME_MENU, what: "the way home");
        app.Run(_chance.Range(0, 2f));
        Open();
    }

    private static string Describe()
    {
        var boxes = Director.BoxesContainer.ActiveBoxes.Select(static box => $"{box.ID} wants {box.AvailableSlotCount}");
        var food = Director.EntitiesManager.GoodsItems.Select(static item => $"{item.ID}/{item.State}/{item.Shelf?.Owner.Name}");
        return $"taps {Director.HasAllowLevelInteraction}, ended {Director.IsGameEnded}, moving {Director.IsAnimationInProgress}; "
            + $"boxes {string.Join(", ", boxes)}; food {string.Join(' ', food.Take(20))}";
    }

    private T Pick<T>(IReadOnlyList<T> choices) => choices[_chance.Range(0, choices.Count)];
    private void Count(string what) => Tally[what] = Tally.GetValueOrDefault(what) + 1;

    // What the wild player does on a board: what fingers, buttons and popups could do.

    private void Act(float recklessness, float spending)
    {
        if (Director.IsReadyForTap && _chance.Value < spending) Buy();
        else if (_chance.Value < recklessness) TapAnything();
        else if (Director.IsReadyForTap && Director.ChooseItemToTap() is { } item) app.Tap(item, allowOthers: true);
    }

    private void TapAnything()
    {
        if (Director.EntitiesManager.FrontLayerItems is { Count: > 0 } front) Pick(front).OnPointerClick(new());
    }

    private void Buy()
    {
        // Shopping is no move: it must not help a stuck board unnoticed.
        if (Time.Now - _lastMove > 1) return;
        switch (_chance.Range(0, 8))
        {
            case < 4:
                Count("boosters");
                Hub.BoosterTriggered!(Pick(Enum.GetValues<IDs.Booster>()));
                break;
            case < 6:
                Count("power-ups");
                Hub.PowerUpTriggered!(Pick(Enum.GetValues<IDs.PowerUp>()), _chance.Range(1, 6));
                break;
            case 6:
                Hub.AddMoreBox!();
                break;
            default:
                Director.EntitiesManager.Shelves.OfType<NormalShelf>().FirstOrDefault(static shelf => shelf.IsLocked)?.Open();
                break;
        }
    }

    private bool TryContinue()
    {
        _result = null;
        _lastMove = Time.Now;
        var goesOn = _chance.Value < .85f;
        Count(goesOn ? "continues" : "losses");
        if (!goesOn) return false;
        DataManager.Instance.RemoteConfig.clear_items_after_revive_feature = Pick(["0_2", "1_2", "1_0"]);
        Director.UpdateLevelContinueType();
        if (_chance.Value < .2f) Director.TriggerIAPContinue();
        Hub.GameActionProceeded!(GameActionType.LevelContinued);
        return true;
    }

    /// <summary>Now and then the rules that remote values can switch to.</summary>
    private void ChooseRules()
    {
        var remote = DataManager.Instance.RemoteConfig;
        remote.difficultAlgorithm.value.enableNewAlgorithm = _chance.Value < .85f;
        remote.enable_new_falling_lv_algo.value = _chance.Value < .2f;
    }

    /// <summary>What acts by itself at the start of the next level.</summary>
    private void BringStarters()
    {
        DataManager.Instance.PlayerData.winStreak = Math.Max(0, _chance.Range(-6, 4));
        string[] gifts = [.. Enum.GetNames<IDs.Booster>(), .. Enum.GetNames<IDs.PowerUp>()];
        DataManager.Transitioned.LevelStarterBoosts.AddRange(gifts.Where(_ => _chance.Value < .05f));
    }
}
