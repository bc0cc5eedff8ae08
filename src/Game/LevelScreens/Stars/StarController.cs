/*
 * Flies a star from each completed item to a counter and then refreshes the number there.
 * Initialize decides by the unlocking of star chests whether the whole object is active, and
 * HandleItemCompleted relies on that same state. OnCollectStar creates a star below the counter's
 * icon, waits for its flight and only then lets StarDisplay sparkle and show the model's total.
 * The controller never counts stars itself.
 */
using Runtime.Gameplay;
using Runtime.UI;

namespace Quilmark._Game;

/// <summary>Sends a star to its counter for each item that leaves with its box, once star chests are open.</summary>
public sealed class StarController : BaseManager
{
    private const int StarsMadeTogether = 3;

    public required StarDisplay starDisplay { get; init; }

    public static StarController Build()
    {
        var controller = new StarController { starDisplay = StarDisplay.Build() };
        var place = StallPlace.Of(controller.starDisplay, tall: new(262, 14, 154, HeadParts.CounterHeight),
            wide: new(-388, 818, 268, HeadParts.CounterHeight)).Owner;
        // Below the screen with the buttons, so that its popups cover this.
        Ui.Screen("Stars", order: -2)
            .With([controller, Ui.Box("Units").With([new PictureUnits(), Ui.Box("Frame").With([new StallUnits(), place])])]);
        return controller;
    }

    public override void Initialize(CancellationToken cancellationToken)
    {
        base.Initialize(cancellationToken);
        // This state is also the switch that HandleItemCompleted reads, so hiding the object stops
        // the stars as well.
        Owner.SetActive(DataManager.Instance.IsStarChestUnlocked);
        // A reloaded level runs through here too, so the counter starts again at zero.
        UpdateStarDisplay(0);
    }

    public override void ReinitializeByLevelLoad(CancellationToken cancellationToken) => Initialize(cancellationToken);

    public override void HandleItemCompleted(GoodsItem item)
    {
        // The position is read now, before any waiting, so the flight doesn't depend on where the
        // item is later. The task runs on unawaited, and several stars can be under way together.
        if (Owner.ActiveSelf) OnCollectStar(item.Transform.Position).Forget(ToString());
    }

    private async Task OnCollectStar(Vector3 place)
    {
        var icon = starDisplay.Icon;
        var made = await GameDirector.Instance.EntitiesManager.CreateSceneObject(
            Constant.ADDRESSABLE_ID_STAR_ATTRACT_EFFECT, icon.Owner, GameFlowCancellationToken, StarsMadeTogether);
        var star = made.Get<StarAttraction>()!;
        // The item's world position is turned into screen coordinates and then into the icon's own
        // space. The star is a child of the icon and flies to local zero, so it ends at the icon's
        // centre.
        star.Transform.LocalPosition = WorldPoint.ToLocal(icon.Rect, Camera.Main!.WorldToScreen(place).XY()).WithZ();
        // If the flight is cancelled, the exception skips the sparkle and the update below.
        await star.Play(0, GameFlowCancellationToken);
        starDisplay.EmitFx();
        UpdateStarValue();
    }

    /// <summary>
    /// Shows the total and doesn't add one per star. If the model already says 7 when the first of
    /// two stars lands, the label shows 7 then and still 7 after the second.
    /// </summary>
    private void UpdateStarValue() => UpdateStarDisplay(DataManager.Transitioned.StarsEarnedInCurrentLevel);
    private void UpdateStarDisplay(int value) => starDisplay.SetValue(value);
}

/// <summary>The counter of the stars that the running level has earned.</summary>
public sealed class StarDisplay : Component, INeedsRect
{
    private const float emitInterval = .2f;
    private readonly UiParticles vfx = new(Effects.Sparks with { Duration = .2f, Rate = 0, Bursts = [(0, 8)], Speed = (150, 500) });
    private ImageWithTextLabel counter = null!;
    /// <summary>
    /// Starts one interval in the past, so that a star landing at time 0 isn't held back.
    /// </summary>
    private double lastTimeEmit = -emitInterval;

    public Image Icon => counter.image!;

    public static StarDisplay Build()
    {
        var display = new StarDisplay { counter = HeadParts.Counter("icon-star", "0") };
        Ui.Box("Star display", 118, HeadParts.CounterHeight).With([display, display.counter.Fill(), Ui.Box(display.vfx, 1, 1).Left()]);
        return display;
    }

    public void SetValue(int value) => counter.label.Text = $"{value}";

    /// <summary>Many stars may land together: they sparkle and sound as one.</summary>
    public void EmitFx()
    {
        // A skipped call leaves the stored time alone. After an effect at 10.0, a star at 10.1 is
        // silent and one at 10.25 plays.
        if (Time.Now - lastTimeEmit < emitInterval) return;
        lastTimeEmit = Time.Now;
        vfx.Play();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
        // A punch cut short would leave the counter at an odd size, so the scale is reset before
        // the next one starts from it.
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Transform.TweenPunchScale(new(.5f), .32f, 1);
    }
}
