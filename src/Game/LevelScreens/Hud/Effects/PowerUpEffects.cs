using Runtime.Gameplay;

namespace Runtime.UI;

/// <summary>A power-up at work at the start of a level. It says so when it acts for wins in a row, which costs the player none.</summary>
public abstract class PowerUpVFXPanel : BoosterVFXPanel
{
    protected SceneObject StreakNote { get; } = BuildStreakNote();

    private static SceneObject BuildStreakNote()
    {
        var plate = Theme.Plate("", 600, 112).At(30, -330);
        plate.label.FillWidth(76).Shift(34, 0).Localize(LevelTexts.WinStreak);
        return plate.Owner.With([Ui.Picture("event-streak", 150).Left(-60).Shift(0, 14)]);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StreakNote.SetActive(GameDirector.StreakStrikes > 0);
    }
}

/// <summary>A hammer that takes a swing over the middle of the board, and comes down on the heap of food there.</summary>
public sealed class HammerVFXPanel : PowerUpVFXPanel
{
    /// <summary>Seconds from its start until the difficulty manager removes the heap.</summary>
    private const float Strike = 1.93f;
    private const float Swing = .13f;

    private static readonly AnimationClip s_clip = new AnimationClip("strike").On("Hammer").Angle(
        (0, 20), (.35f, -6), (.6f, 10), (.85f, 0), (Strike - Swing - .25f, 48), (Strike - Swing, 54),
        (Strike, -55), (Strike + .1f, -38), (Strike + .22f, -50));

    private SceneObject _poofVFX = null!;

    public static SceneObject Template()
    {
        var poof = Ui.Box("Poof", 1, 1).With([Burst(Effects.Puff), Burst(Effects.Dust), Burst(Effects.Sparks)]).Off();
        // It turns about the end of its handle.
        var hammer = Ui.Picture("icon-hammer", 440).Pivot(.25f, .14f).At(-175, 320).Named("Hammer");
        var panel = new HammerVFXPanel { _poofVFX = poof };
        return Build(panel, s_clip, stay: 1.8f, poof, hammer, panel.StreakNote);
    }

    protected override void OnCreated() => ShowAt(Strike, _poofVFX);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _poofVFX.SetActive(false);
    }
}

/// <summary>A wand that gathers magic over the middle of the board, and waves.</summary>
public sealed class MagicWandVFXPanel : PowerUpVFXPanel
{
    private const float Wave = 1.8f;
    /// <summary>Seconds until stars leave it for the food.</summary>
    private const float Flick = 1.35f;

    private static readonly PerRun<bool> s_isWagging = new();

    private static readonly AnimationClip s_clip = new AnimationClip("wave")
        .On("Wand")
        .Scale((0, 1), (Flick - .1f, 1), (Flick, 1.15f), (Flick + .2f, 1), (Wave - .1f, 1), (Wave, 1.12f), (Wave + .2f, 1))
        .Angle((0, -20), (.3f, 0), (.55f, 22), (.8f, -16), (Flick - .15f, 32), (Flick, -10), (Wave - .12f, 14), (Wave, -8), (Wave + .3f, 0))
        .On("Light").Scale((0, .4f), (Flick, 1), (Wave, 1.2f), (Wave + .4f, .6f));

    /// <summary>From the wave until the wand is gone: the food changes now.</summary>
    public static bool IsWagging { get => s_isWagging.Value; private set => s_isWagging.Value = value; }

    public static SceneObject Template()
    {
        var panel = new MagicWandVFXPanel();
        return Build(panel, s_clip, stay: Wave - ScaleTime,
            Ui.Box("Light", 1, 1).With([Theme.Rays(760)]),
            Burst(Effects.Sparks with { Duration = Wave }),
            // Its star is in the middle, and it turns about the other end.
            Ui.Picture("icon-wand", 420).Pivot(.16f, .16f).At(-54, -64).Named("Wand"),
            panel.StreakNote);
    }

    protected override void OnCreated() => _eventTriggers.Add(new(Wave, static () => IsWagging = true));

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsWagging = false;
    }
}
