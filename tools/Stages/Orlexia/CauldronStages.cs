/*
 * Puts the Magic Cauldron event into chosen states so that each can be looked at. Most stages go
 * through Show, which opens home, activates the event and runs an action on its service. Board
 * builds on Show: it starts the event, sets a stage, plays guesses taken from the service's own
 * recipe and then runs an optional last step such as Solve or Finish. Teased and Warning go round
 * Show.
 */
using LiveOps;
using Orlexia.MagicCauldron;

namespace Stages;

/// <summary>The Magic Cauldron in the game, from its button to its end popup.</summary>
[Stages]
public static class CauldronStages
{
    private const int Level = 45;

    public static Stage HomeButton => Show(static service => service.CacheElixir = 12, lookAfter: 1.6f);
    /// <summary>
    /// Nothing here activates the event, and home stands at level 39 instead of 45.
    /// </summary>
    public static Stage Teased => AtHome.Stage(39, arrange: OfferStages.KeepQuiet);
    public static Stage Start => Show(static service => service.ShowPopupMagicCauldronStart(queue: false));
    public static Stage Rules => Show(static service => service.ShowPopupMagicCauldronInfo(), lookAfter: 2.2f);
    public static Stage Guided => Show(static service => service.StartEvent(), lookAfter: 2.4f);
    public static Stage ThreeColors => Board(stage: 0, guesses: 1);
    public static Stage FiveColors => Board(stage: 4, guesses: 2);
    public static Stage SevenColors => Board(stage: 6, guesses: 2);
    public static Stage Hovering => Board(stage: 6, guesses: 0, Solve, lookAfter: 1.5f);
    public static Stage Brewing => Board(stage: 4, guesses: 1, Solve, lookAfter: 3);
    public static Stage Reward => Board(stage: 1, guesses: 1, Solve, lookAfter: 6.1f);
    /// <summary>
    /// Finish moves to the last stage by itself, whatever stage the board began with.
    /// </summary>
    public static Stage Complete => Board(stage: 6, guesses: 1, static service => Finish(service));

    /// <summary>The pot answers a tap.</summary>
    public static Stage Hint => Board(stage: 1, guesses: 0, lookAfter: 2.3f, then: static _ =>
        LiveOps.UI.HomeUIRoot.Instance!.After(1.5f, static () => Scenes.FindFirst<MagicCauldronPopup>()!.Owner
            .GetAllInChildren<Orlexia.Shared.KButton>().First(static button => button.Name == "Pot").OnPointerClick(new())));

    public static Stage StageList => Show(static service =>
    {
        service.SetStageIndex(3);
        service.ShowPopupMagicCauldronStage();
    });

    public static Stage LastChance => Show(static service =>
    {
        service.ElixirCount = 14;
        service.ShowPopupMagicCauldronLastChance();
    });

    public static Stage End => Show(lookAfter: 3.4f, act: static service =>
    {
        Finish(service);
        // Set after Finish, so that solving and collecting cannot change the count that
        // CheckPlayerEndEvent meets.
        service.ElixirCount = 31;
        service.CheckPlayerEndEvent();
    });

    /// <summary>What giving up a level costs in elixir.</summary>
    public static Stage Warning => LevelScreenStages.At(Level, lookAfter: 2, begin: static hub =>
    {
        // Show works at home only, so this stage activates the event itself, inside a level.
        GameModules.Start();
        Activated().PoolIdx = 0; // starts the run without opening its board
        LevelScreenStages.AskToGiveUpTwice();
    });

    /// <summary>The module's own button, which this game does not place.</summary>
    public static Stage ModuleButton => Show(lookAfter: 1, act: static service =>
    {
        var button = MagicCauldronButton.Build().Scale(2);
        Scenes.Active.Add(Ui.Screen("Button", order: 300).With(Toolkit.Theme.Shade(), button));
        service.CacheElixir = 4;
        button.ShowEvent();
    });

    /// <summary>Home with an event that has just been activated.</summary>
    internal static Stage Show(Action<MagicCauldronService> act, float lookAfter = 1.5f) =>
        AtHome.Stage(Level, _ => act(Activated()), Arrange, lookAfter);

    /// <summary>Each further button takes a frame to load, in which the board would open before the stage has set it up.</summary>
    private static void Arrange(LiveOps.Data.DataManager data)
    {
        OfferStages.KeepQuiet(data);
        data.RemoteConfig.live_ops_operation.value.blitz.enabled = false;
        data.RemoteConfig.live_ops_operation.value.deliveryChamp.enabled = false;
    }

    /// <summary>
    /// An event that is already active is left as it is, so this may be called again.
    /// </summary>
    internal static MagicCauldronService Activated()
    {
        var service = ServiceRegistry.Get<MagicCauldronService>();
        if (!service.IsActive) service.ActiveEvent();
        return service;
    }

    private static Stage Board(int stage, int guesses, Action<MagicCauldronService>? then = null, float lookAfter = 1.5f) => Show(service =>
    {
        service.StartEvent();
        service.OnConfirmShowTooltipRw();
        // The stage comes before the guesses, because Guess reads the number of colours and the
        // recipe from the service.
        service.SetStageIndex(stage);
        service.ElixirCount = 26;
        for (var guess = 0; guess < guesses; guess++) Guess(service, shift: guess + 1);
        then?.Invoke(service);
    }, lookAfter);

    /// <summary>The recipe with one more slot right, and the other free colours moved on.</summary>
    private static void Guess(MagicCauldronService service, int shift)
    {
        // A slot below 0 in SelectingElixirs counts as free; the others are left alone.
        var free = Enumerable.Range(0, service.MaxColor).Where(slot => service.SelectingElixirs[slot] < 0).ToList();
        var colors = free.ConvertAll(slot => service.GetCurrentResult()[slot]);
        // The first free slot gets its own colour and the others rotate among themselves. With
        // four free slots and shift 1 they get colours 0, 2, 3, 1; with shift 0, or a multiple of
        // 3, each gets its own. A single free slot takes the first case, so the remainder by zero
        // is not reached.
        for (var i = 0; i < free.Count; i++)
            service.ChangeSelectingElixirs(free[i], i == 0 ? colors[0] : colors[1 + (i - 1 + shift) % (free.Count - 1)]);
    }

    /// <summary>
    /// Shift 0 offers each free slot the recipe's colour, and guessing goes on until the service
    /// reports success.
    /// </summary>
    private static void Solve(MagicCauldronService service)
    {
        while (!service.IsSuccessFound) Guess(service, shift: 0);
    }

    private static void Finish(MagicCauldronService service)
    {
        // Stages count from 0, so the last one is one below their number.
        service.SetStageIndex(service.MaxConfigStage - 1);
        Solve(service);
        service.CollectReward();
    }
}
