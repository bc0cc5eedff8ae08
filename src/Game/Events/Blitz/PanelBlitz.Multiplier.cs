using System.Collections;

namespace LiveOps.UI;

// The highlight that slides to the multiplier of the next win.
public sealed partial class PanelBlitz
{
    public const float MULTIPLIER_SLIDE_DURATION = .35f;

    /// <summary>Outlives the home scene, so that the highlight slides from where the player saw it last.</summary>
    private static readonly PerRun<int?> s_displayedMultiplierIndex = new();

    private Routine? m_multiplierAnimRoutine;

    public void SnapMultiplierHighlight(int index)
    {
        m_rectMultiplierValue.LocalScale = Vector3.One;
        PlaceHighlight(index);
    }

    /// <summary>Slides to the present multiplier if it has changed. The milestones follow.</summary>
    public void RefreshMultiplierBar()
    {
        var index = Blitz.data.multiplierIndex;
        var shown = s_displayedMultiplierIndex.Value ?? index;
        s_displayedMultiplierIndex.Value = index;
        if (shown == index || !m_multiplierGroup.ActiveSelf)
        {
            TryStartProgressAnimation();
            return;
        }
        m_multiplierAnimRoutine?.Stop();
        m_multiplierAnimRoutine = StartRoutine(IEAnimateMultiplier(shown, index));
    }

    /// <summary>Puts the highlight on a slot or between two. The fire in the wok grows with it.</summary>
    private void PlaceHighlight(float slot)
    {
        var share = Math.Clamp(slot / (m_txtMultiplierSlots.Length - 1), 0, 1);
        var x = float.Lerp(m_txtMultiplierSlots[0].Rect.AnchoredPosition.X, m_txtMultiplierSlots[^1].Rect.AnchoredPosition.X, share);
        m_rectMultiplierValue.AnchoredPosition = m_rectMultiplierValue.AnchoredPosition with { X = x };
        m_txtMultiplierValue.Text = $"x{BlitzModel.MultiplierAt((int)MathF.Round(slot))}";
        m_fire.LocalScale = new(1, float.Lerp(.8f, 1.1f, share), 1);
    }

    private IEnumerator IEAnimateMultiplier(int fromIndex, int toIndex)
    {
        m_rectMultiplierValue.LocalScale = Vector3.One;
        yield return IEOver(MULTIPLIER_SLIDE_DURATION, t => PlaceHighlight(float.Lerp(fromIndex, toIndex, t * t * (3 - 2 * t))));
        AudioPlayer.Instance.PlaySFX(toIndex == 0 ? SfxIDs.Sfx.sfx_hf_pick_food_fail : SfxIDs.Sfx.sfx_meat_sizzle);
        yield return toIndex == 0 ? IEWobbleScale(m_rectMultiplierValue, .12f, .3f) : IEPunchScale(m_rectMultiplierValue, .25f, .25f);
        m_multiplierAnimRoutine = null;
        TryStartProgressAnimation();
    }

    private static IEnumerator IEPunchScale(Transform target, float magnitude, float duration) =>
        IEOver(duration, t => target.LocalScale = new(1 + magnitude * MathF.Sin(MathF.PI * t)));

    private static IEnumerator IEWobbleScale(Transform target, float magnitude, float duration) => IEOver(duration, t =>
    {
        var stretch = (1 - t) * magnitude * MathF.Sin(4 * MathF.PI * t);
        target.LocalScale = new(1 + stretch, 1 - stretch, 1);
    });

    /// <summary>Calls <paramref name="show"/> in every frame with the share of the time that has passed, and last with 1.</summary>
    private static IEnumerator IEOver(float seconds, Action<float> show)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += Time.Delta)
        {
            show(elapsed / seconds);
            yield return null;
        }
        show(1);
    }

    private void ExplainMultiplier() =>
        MessagesManager.Instance.ShowMessageInfoBox(BlitzTexts.KeepWinning.Get(Blitz.GetBlitzMultiplier()), m_rectMultiplierValue, true);
}
