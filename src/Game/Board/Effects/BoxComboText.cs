namespace Runtime;

/// <summary>Praise that pops up over a closed box: one picture for each step of the combo.</summary>
public sealed partial class BoxComboText : Component
{
    public required SpriteRenderer[] ComboTexts { get; init; }

    /// <summary>Pops in, rises and fades; then it is ready for the next box.</summary>
    public void PlayCombo(int comboNumber)
    {
        var shown = ComboTexts[Math.Max(comboNumber - 1, 0) % ComboTexts.Length];
        foreach (var text in ComboTexts) text.Owner.SetActive(text == shown);
        var place = shown.Transform;
        Tween.KillAll(this);
        (place.LocalScale, place.LocalPosition, shown.Color) = (Vector3.Zero, Vector3.Zero, Color.White);
        Sequence.Create()
            .Append(place.TweenScale(1, .25f).SetEase(Ease.OutBack))
            .Append(place.TweenLocalMoveY(1.5f, .4f).SetEase(Ease.Linear))
            .Join(shown.TweenFade(0, .1f).SetEase(Ease.Linear).SetDelay(.3f))
            .OnComplete(() => Owner.SetActive(false)).SetTarget(this);
    }
}
