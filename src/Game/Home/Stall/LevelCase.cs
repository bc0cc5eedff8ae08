/*
 * Draws one level as an oven with its number, smoke and a darkness tint. Init gives it a level and
 * can be called again, as LevelShowcase reuses its cases for other numbers; SetState picks the
 * look. IESetState does the same but lets food hop in first when the level is done, and the
 * showcase awaits it before the row moves.
 */
using Runtime.Manager;

namespace Runtime;

/// <summary>A little oven that stands for one level: locked, lit for the player, or done.</summary>
public sealed class LevelCase : Component, INeedsRect
{
    /// <summary>
    /// Wait is drawn locked, MoveIn as the current level and MoveOut as done.
    /// </summary>
    public enum State { Wait, MoveIn, MoveOut }

    private const float Side = 220;
    public const float FoodTime = .5f;

    private static readonly string[] s_foods = ["food-15-kebab", "food-09-drumstick", "food-03-octopus", "food-20-sausages"];
    private static readonly Color s_night = "#1B1240";

    private readonly Image m_imgCase = Ui.Picture("node-normal-locked", Side);
    private readonly Image m_imgFood = Ui.Picture(s_foods[0], 110).Off();
    private readonly Label m_txtLevel = new() { FontSize = 28, MinSize = .75f, LineSpacing = .95f };
    private readonly UiParticles m_smokeVfx =
        Ui.Particles(Effects.Steam with { Rate = 1.8f, Size = (1, 1.4f), Speed = (60, 90) }).At(0, 70).Off();
    /// <summary>
    /// The middle of the sprite's name, from the level's difficulty. SetState reads it, so it must
    /// be set first.
    /// </summary>
    private string m_kind = "normal";
    private State m_state;
    private float m_darkness;

    /// <summary>How much of its colours the night takes: nothing at 0, all at 1.</summary>
    public float Darkness
    {
        get => m_darkness;
        set
        {
            m_darkness = value;
            m_imgCase.Color = Color.Lerp(Color.White, s_night, value);
        }
    }

    public static LevelCase Build()
    {
        var level = new LevelCase();
        Ui.Box(level.m_txtLevel, 1, 104);
        // The pivot at the foot keeps the ovens standing on one line while the showcase scales
        // them.
        Ui.Box("Case", Side, Side).Pivot(.5f, 0).With([level, level.m_imgCase, level.m_smokeVfx, level.m_txtLevel, level.m_imgFood]);
        return level;
    }

    public void Init(int level)
    {
        var difficulty = LevelManager.Instance.GetLevelDifficultType(DataManager.Instance.DataLevelOf(level));
        m_kind = DifficultyNames.Choose(difficulty, "normal", "hard", "super");
        m_txtLevel.Localize(LocalizationCommon.Level_X, $"<size=54>{level}</size>");
        // Follows Localize, because the width depends on whether the new text has a space.
        FitLevel();
        // The four foods take turns: level 4 gives index 0, the kebab, and level 5 index 1, the
        // drumstick.
        m_imgFood.Sprite = Art.Get(s_foods[level % s_foods.Length]);
        // The state stays, but the sprite is chosen again as the kind may have changed.
        SetState(m_state);
        // Follows SetState, which turns the smoke off for a waiting case; the player's own level
        // smokes all the same.
        if (level == DataManager.Instance.PlayerData.level) m_smokeVfx.SetActive(true);
    }

    protected override void OnEnabled() => LocalizationsManager.OnLanguageChanged += FitLevel;
    protected override void OnDisabled() => LocalizationsManager.OnLanguageChanged -= FitLevel;

    /// <summary>Where a gap parts them, the word stands above its number.</summary>
    private void FitLevel() => m_txtLevel.Width(m_txtLevel.Text.Contains(' ') ? 84 : 108);

    public void SetState(State state)
    {
        m_state = state;
        // Gives names such as "node-hard-current". A new state needs its own arm here, or the
        // switch throws.
        m_imgCase.Sprite = Art.Get($"node-{m_kind}{state switch { State.Wait => "-locked", State.MoveIn => "-current", State.MoveOut => "-done" }}");
        m_smokeVfx.SetActive(state != State.Wait);
        m_txtLevel.SetAlpha(state == State.Wait ? .75f : 1);
        m_txtLevel.At(state == State.Wait ? -6 : 0, state == State.Wait ? 10 : -2); // a lock hangs below
    }

    public Tween TweenDarkness(float darkness, float seconds)
    {
        // Read once at the call, so a case that is to start from another darkness must be given it
        // before.
        var from = Darkness;
        return Tween.Share(seconds, share => Darkness = float.Lerp(from, darkness, share));
    }

    /// <summary>Changes the state with its motion. Only a level that is done has one.</summary>
    public async Task IESetState(State state)
    {
        if (state == State.MoveOut) await Serve();
        else SetState(state);
    }

    /// <summary>Food hops into the oven, which is done then.</summary>
    private async Task Serve()
    {
        var food = m_imgFood.Rect;
        m_imgFood.SetActive(true);
        // An earlier serving left the food at .4 of its size.
        food.LocalScale = Vector3.One;
        await Tween.Share(FoodTime, share =>
        {
            // A fall from 130 to 0 with an arc on top: the food rises to 146.25 at a quarter of
            // the time, is back at 130 halfway and lands at 0. Meanwhile it shrinks, slowly at
            // first, to .85 halfway and .4 at the end.
            food.AnchoredPosition = new(0, float.Lerp(130, 0, share) + 260 * share * (1 - share));
            food.LocalScale = new(1 - .6f * share * share);
        }).SetTarget(Owner);
        if (!this.IsAlive()) return; // the player has left home
        m_imgFood.SetActive(false);
        // Only now does the oven look done, when the food has landed and is hidden.
        SetState(State.MoveOut);
        // Awaited, so that the row does not move on before the oven has stopped bouncing.
        await m_imgCase.Transform.TweenPunchScale(new(.18f, -.12f, 0), .35f, 4);
    }
}
