namespace Runtime.Gameplay;

/// <summary>The look of a grill that waits for one order: a cloth over it, and a slip that shows the food.</summary>
public sealed partial class OrderedDirariOnShelf : Component
{
    private const float Duration = .5f, RollTime = .2f, Way = 1.5f;
    private const float Tilt = -7.3f;
    private static readonly Vector3 s_lidPlace = new(0, .085f, 0), s_slipPlace = new(-.035f, .1f, 0);

    /// <summary>The food on the slip.</summary>
    public required SpriteRenderer orderedDirariSR { get; init; }
    public required SpriteRenderer Slip { get; init; }
    /// <summary>Carries slip and food.</summary>
    public required Transform orderedDirariTransform { get; init; }
    /// <summary>The cloth.</summary>
    public required SpriteRenderer lidSR { get; init; }
    public required SpriteRenderer Rod { get; init; }
    /// <summary>Carries cloth and rod.</summary>
    public required Transform lidTransform { get; init; }

    /// <summary>The colour that it waits for; −1 when it is hidden or lifts.</summary>
    public int OrderedDirariID { get; private set; } = -1;

    public void Setup(int orderedDirariId, Sprite? orderedDirariSprite)
    {
        Owner.SetActive(true);
        OrderedDirariID = orderedDirariId;
        orderedDirariSR.Sprite = orderedDirariSprite;
        lidTransform.SetLocal(s_lidPlace, Quaternion.Identity, Vector3.One);
        orderedDirariTransform.SetLocal(s_slipPlace, Quaternion.Identity, Vector3.One);
        SetAlpha(1);
    }

    public void Hide()
    {
        OrderedDirariID = -1;
        Tween.KillAll(Owner);
        Owner.SetActive(false);
    }

    /// <summary>With animation the slip shakes and drops while the cloth rolls up and lifts.</summary>
    public async Task Deactivate(bool withAnim, CancellationToken token)
    {
        OrderedDirariID = -1;
        if (withAnim)
        {
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_unlock_ordered_stove);
            await Sequence.Create()
                .Append(orderedDirariTransform.TweenShakeAngle(30, Duration, vibrations: 25))
                .Append(lidTransform.TweenLocalMoveY(Way, Duration).SetEase(Ease.OutSine))
                .Join(lidTransform.TweenScale(new Vector3(1, .15f, 1), RollTime).SetEase(Ease.OutSine))
                .Join(Tween.Share(Duration, share => SetAlpha(1 - share)).SetEase(Ease.OutSine))
                .Join(orderedDirariTransform.TweenLocalMoveY(-Way, Duration * 1.2f).SetEase(Ease.OutSine))
                .InsertCallback(Duration, () => BoardEffects.Play(BoardEffects.Sparkle, Transform.Position))
                .SetTarget(Owner).Wait(token);
        }
        Hide();
    }

    private void SetAlpha(float alpha) => orderedDirariSR.Color = Slip.Color = lidSR.Color = Rod.Color = Color.White.WithAlpha(alpha);
}
