/*
 * Shows particle effects driven through CFX_ParticleComponent, each placed in one box with the
 * UiParticles it works on. Flights repeats without end: Play starts a burst, a delayed routine
 * carries it to the chest, and the end of that movement calls Play again. Looks sets up four
 * looping copies and alters three of them.
 */
using System.Collections;
using Toolkit;
using Vantle;

namespace Stages;

/// <summary>Effects that play, recolour and steer their particle systems.</summary>
[Stages]
public static class ParticleEffectStages
{
    /// <summary>Three heaps of coins fly to their chests: evenly, gathering speed, and one by one.</summary>
    public static Stage Flights => new(() =>
    {
        var ground = Backdrop.Plain();
        Fly(-340, static (effect, chest) => effect.IE_MoveEmits(chest, 1));
        Fly(0, static (effect, chest) => effect.IE_MoveEmitsEase(chest, 1));
        Fly(340, static (effect, chest) => effect.IE_MoveEmitsSeparately(chest, .6f));

        void Fly(float x, Func<CFX_ParticleComponent, Transform, IEnumerator> move)
        {
            var chest = Ui.Picture("coffer-royal", 260).At(x, 600);
            // Twelve coins appear at once and, with no speed or pull, lie still until the routine
            // moves them. Their life of 3 outlasts the .4 wait plus a flight of 1.
            var coins = new UiParticles(Effects.Coins with { Bursts = [(0, 12)], Life = (3, 3), Speed = (0, 0), Pull = Vector2.Zero });
            var effect = new CFX_ParticleComponent { mControllableParticle = coins };
            ground.With([chest, Ui.Box("Heap", 1, 1).At(x, -600).With([coins, effect])]);
            effect.onFinishedMovement = Play;
            Play();

            void Play()
            {
                // Keeps the effect active at its end, since the same one is played again each
                // round.
                effect.Play(p_pAutoDeactivate: false);
                chest.After(.4f, () => chest.StartRoutine(move(effect, chest.Transform)));
            }
        }
    })
    { LookAfter = 1.1f };

    /// <summary>One effect as it is, in one colour, in a gradient, and scaled down.</summary>
    public static Stage Looks => new(() =>
    {
        var ground = Backdrop.Plain();
        Add(-260, 420);
        Add(260, 420).SetColor("#6CCB4A");
        Add(-260, -420).SetGradient(["#FF5A6E", "#4CBCF8"]);
        Add(260, -420).Scale(.5f);

        // Returns the effect already looping, so the caller can recolour or scale it in the same
        // statement.
        CFX_ParticleComponent Add(float x, float y)
        {
            var effect = new CFX_ParticleComponent();
            var sparks = new UiParticles(Effects.Sparks with { Size = (1, 2.4f), Spread = 360 });
            ground.With([Ui.Box("Sparks", 1, 1).At(x, y).With([sparks, effect])]);
            effect.Loop(true);
            return effect;
        }
    })
    { LookAfter = 1.2f };
}
