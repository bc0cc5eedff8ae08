namespace Runtime;

/// <summary>Praise that pops up over a closed box: one picture for each step of the combo, and its number.</summary>
public sealed partial class BoxComboText : Component
{
    public required SpriteRenderer[] ComboTexts { get; init; }
    public required WorldText Number { get; init; }
    /// <summary>Holds pictures and number.</summary>
    public required Transform TextParent { get; init; }

    /// <summary>Pops in, rises and fades; then it is ready for the next box.</summary>
    public void PlayCombo(int comboNumber)
    {
        var shown = ComboTexts[Math.Max(comboNumber - 1, 0) % ComboTexts.Length];
        foreach (var text in ComboTexts) text.Owner.SetActive(text == shown);
        Number.Text = comboNumber > 1 ? "×" + comboNumber : "";
        Tween.KillAll(this);
        TextParent.LocalScale = Vector3.Zero;
        TextParent.LocalPosition = Vector3.Zero;
        shown.Color = Color.White;
        Number.Color = Color.White;
        Sequence.Create()
            .Append(TextParent.TweenScale(1, .25f).SetEase(Ease.OutBack))
            .Append(TextParent.TweenLocalMoveY(1.5f, .4f).SetEase(Ease.Linear))
            .Join(shown.TweenFade(0, .1f).SetEase(Ease.Linear).SetDelay(.3f))
            .Join(Number.TweenFade(0, .1f).SetEase(Ease.Linear).SetDelay(.3f))
            .OnComplete(() => Owner.SetActive(false)).SetTarget(this);
    }
}
