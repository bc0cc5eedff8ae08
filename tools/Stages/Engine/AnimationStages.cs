/*
 * Builds scenes that keep moving after they are set up, and gives each a LookAfter that falls
 * while its motion is under way. Bear, Confetti, Smoke and Coins are interface pictures laid on
 * Backdrop.Plain, while Embers sets up a camera and world sprites of its own. Again turns a
 * one-time burst into a looping one for the interface stages; Effect and Sprite make the parts of
 * the grill.
 */
using Toolkit;

namespace Stages;

/// <summary>Things that move by themselves.</summary>
[Stages]
public static class AnimationStages
{
    /// <summary>The stall keeper breathes and blinks, and waves from time to time.</summary>
    public static Stage Bear => new(() =>
    {
        var bear = new UiFigure("bear", "idle");
        Backdrop.Plain(Ui.Picture("bg-home-wide"), Ui.Box("Stall", 900, 860).With([
            Ui.Picture("home-stall-back"), Ui.Box(bear, 380, 400).Left(270).Top(262), Ui.Picture("home-stall-front")]));
        Wave();

        // Each call arranges the next one 5 seconds later. Idle is queued as a loop because it has
        // to fill the time between the end of one wave and the start of the next.
        void Wave()
        {
            bear.Player.Play("wave");
            bear.Player.Queue("idle", loop: true);
            bear.After(5, Wave);
        }
    })
    { LookAfter = .55f };

    /// <summary>Sparks float up from the coals of a grill, and steam from the food.</summary>
    public static Stage Embers => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 3.4f } });
        // The order numbers make the depth: embers at 2, sparks at 4, food at 5, steam at 8 and
        // the front at 9. So sparks pass behind the food, and steam in front of it.
        var grill = new SceneObject("Grill")
        {
            Sprite("light-pool", 0, "#FFFFFF8C"), Sprite("grill-back", 1), Sprite("grill-embers", 2), Sprite("grill-front", 9),
            Effect(Effects.Embers, 4, 0, -.25f), Effect(Effects.Steam, 8, -1, .5f), Effect(Effects.Steam, 8, 1.05f, .5f),
        };
        string[] foods = ["food-19-carrot", "food-20-sausages", "food-09-drumstick"];
        for (var i = 0; i < foods.Length; i++)
        {
            var food = grill.Add(Sprite(foods[i], 5));
            food.Transform.LocalPosition = new((i - 1) * 1.02f, -.02f, 0);
        }
        Scenes.Active.Add(grill);
    })
    { LookAfter = 2 };

    /// <summary>Two cannons of paper for a won level.</summary>
    public static Stage Confetti => new(() =>
    {
        Backdrop.Plain(Ui.Picture("rays", 1300).At(0, 200), Ui.Picture("icon-trophy", 420).At(0, 200),
            Cannon(62).Left().Bottom(500), Cannon(118).Right().Bottom(500));

        // The box of 1 by 1 serves as a mere point to shoot from. Directions 62 and 118 lie 28 to
        // either side of 90, so the two cannons mirror each other.
        static UiParticles Cannon(float direction) => Ui.Box(Again(Effects.Confetti with { Direction = direction }, 5), 1, 1);
    })
    { LookAfter = .9f };

    /// <summary>A box goes up in a puff, and comes back.</summary>
    public static Stage Smoke => new(() =>
    {
        // The box swells to 1.1, is gone at .16, stays away until 1.5 and overshoots to 1.12
        // before it rests at 1. The length of 2 equals the period of the dust and the puff below;
        // change them together or they drift apart.
        var vanish = new AnimationClip("vanish") { Loops = true, Length = 2 }
            .On("Box").Scale((0, 1), (.06f, 1.1f), (.16f, 0), (1.5f, 0), (1.7f, 1.12f), (1.85f, 1));
        // The clip finds its target by the name "Box", so the picture must keep that name.
        Backdrop.Plain(Ui.Box("Place", 500, 480).With([
            new Animator { Clips = [vanish], DefaultClip = "vanish", Unscaled = true },
            Ui.Picture("box-teal-closed", 500).Named("Box"),
            Ui.Box(Again(Effects.Dust, 2), 1, 1), Ui.Box(Again(Effects.Puff, 2), 1, 1)]));
    })
    { LookAfter = .2f };

    /// <summary>A chest pays out.</summary>
    public static Stage Coins => new(() => Backdrop.Plain(
        Ui.Picture("glow", 1200), Ui.Picture("coffer-royal", 560).At(0, -100),
        Ui.Box(Again(Effects.Coins, 2.5f), 1, 1).At(0, 0), Ui.Box(Again(Effects.Sparks, 2.5f), 1, 1).At(0, 0)))
    { LookAfter = .5f };

    /// <summary>Repeats a burst, so that one can go on looking.</summary>
    private static UiParticles Again(ParticleStyle style, float seconds) => new(style with { Duration = seconds, Loops = true });

    /// <summary>
    /// Shares the sorting layer "Shelves" with Sprite, so that order numbers of particles and
    /// pictures can be compared.
    /// </summary>
    private static SceneObject Effect(ParticleStyle style, int order, float x, float y)
    {
        var o = new SceneObject("Effect") { new Particles(style) { SortingLayer = "Shelves", SortingOrder = order } };
        o.Transform.LocalPosition = new(x, y, 0);
        return o;
    }

    private static SceneObject Sprite(string art, int order, string color = "#FFFFFF") => new(art)
    {
        new SpriteRenderer { Sprite = Art.Get(art), SortingLayer = "Shelves", SortingOrder = order, Color = color },
    };
}
