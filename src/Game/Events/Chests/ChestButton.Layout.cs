namespace LiveOps.UI;

public abstract partial class ChestButton
{
    private const float Side = 186;

    private readonly ProgressBar m_progressBar = Theme.Bar(192, 54).Bottom(-8);
    private readonly Image m_readyGroup = Theme.Aura(330).Off();
    private readonly Shine m_effect = new() { Enabled = false };
    private readonly Wiggling m_wiggle = new() { Enabled = false };
    private Sprite? m_pointIcon;
    private int m_inward;

    /// <summary>A rising bar runs up and the chest shines; a falling one is set at once.</summary>
    public void SetFillAmount(float fill)
    {
        fill = Math.Clamp(fill, 0, 1);
        Tween.KillAll(InstanceId);
        var rise = fill - m_progressBar.FillAmount;
        EnableVFX(rise > 0 || fill >= 1, loop: fill >= 1);
        if (rise <= 0)
        {
            m_progressBar.FillAmount = fill;
            OnFillingCompleted();
            return;
        }
        Tween.To(() => m_progressBar.FillAmount, share => m_progressBar.FillAmount = share, fill, MathF.Max(rise, .1f))
            .SetEase(Ease.OutSine).SetTag(InstanceId).SetTarget(Owner).OnComplete(OnFillingCompleted);
    }

    /// <summary>The band of light that runs over the chest.</summary>
    public void EnableVFX(bool active, bool loop)
    {
        m_effect.Loops = loop;
        m_effect.Enabled = active;
        if (active) m_effect.Restart();
    }

    /// <param name="chest">Its picture.</param>
    /// <param name="point">The picture of one point.</param>
    /// <param name="inward">1 when it stands left of the play button, -1 on the right.</param>
    /// <param name="flights">Flies the points in.</param>
    protected SceneObject LayChest(string chest, string point, int inward, ChestTweenComponentBase flights)
    {
        m_pointIcon = Art.Get(point);
        m_inward = inward;
        var face = FeatureFace.Build(chest, plate: null, Side, m_progressBar).Follows(0);
        face.Icon.Owner.With([m_effect, m_wiggle]);
        face.Hopper.Owner.With([m_readyGroup]);
        m_readyGroup.Owner.SetAsFirstSibling();
        return Lay(face, flights);
    }

    private void OnFillingCompleted()
    {
        var isFull = m_progressBar.FillAmount >= 1;
        m_progressBar.SetActive(!isFull);
        m_readyGroup.SetActive(isFull);
        m_wiggle.Enabled = isFull;
        Face.ShowBadge(isFull);
        if (isFull) Face.ShowWord(LocalizationCommon.Open);
        else Face.HideLabel();
    }
}
