/*
 * Shows a ranking as a row of views copied from a template. Refresh either starts a routine that
 * fades in the strip and adds the views one by one, or, once that routine is done, updates the
 * existing views in place. The list of views is shared by both paths, so a restart has to stop the
 * routine and empty the list first.
 */
using System.Collections;

namespace LiveOps.UI;

/// <summary>A ranking as a strip of small views, which appear one after another.</summary>
public class LeaderboardFooter : Component, INeedsRect
{
    private const float OPEN_ANIMATION_DELAY = .05f;
    private const float OPEN_ANIMATION_DURATION = .3f;
    private const Ease FADE_EASE = Ease.OutQuad;
    private const float StripFadeSeconds = .15f;

    private readonly List<LeaderboardRecordView_> m_instantiatedRecords = [];
    protected CanvasGroup m_leaderboardCanvasGroup = null!;
    protected RowLayout m_horizontalLayoutGroup = null!;
    protected LeaderboardRecordView_ m_leaderboardRecordTemplate = null!;
    private Routine? m_appearing;

    /// <summary>True while the views are appearing.</summary>
    public bool Updating => m_appearing is { IsDone: false };

    /// <summary>The first call lets the views appear; later ones fill them anew and put them in the order of their ranks.</summary>
    public void Refresh(List<LeaderboardRecordData> records, string myPlayerId)
    {
        m_leaderboardRecordTemplate.SetActive(false);
        // A half-built strip lacks views for the later records, so it is built again from the
        // start.
        if (m_instantiatedRecords.Count == 0 || Updating)
        {
            ClearLeaderboardInstantly();
            m_appearing = StartRoutine(IEAppear(records, myPlayerId));
            return;
        }
        // Views are matched by player id; a record without a view gets none here.
        foreach (var view in m_instantiatedRecords)
            if (records.Find(r => r.Id == view.PlayerId) is { } record) view.Init(record, record.Id == myPlayerId);
        // Sending each view to the end in turn leaves them in sorted order.
        foreach (var view in m_instantiatedRecords.Order()) view.Owner.SetAsLastSibling();
    }

    public void ClearLeaderboardInstantly()
    {
        // Stopped first, or the routine would go on adding views to the emptied list.
        m_appearing?.Stop();
        foreach (var view in m_instantiatedRecords) view.Owner.Destroy();
        m_instantiatedRecords.Clear();
    }

    private IEnumerator IEAppear(List<LeaderboardRecordData> records, string myPlayerId)
    {
        m_leaderboardCanvasGroup.Alpha = 1;
        if (records.Count == 0) yield break;
        m_leaderboardCanvasGroup.TweenAlpha(1, StripFadeSeconds).From(0f).SetEase(FADE_EASE).SetUnscaled();
        yield return Pause.UnscaledSeconds(StripFadeSeconds);
        foreach (var record in records)
        {
            var view = m_leaderboardRecordTemplate.Copy(m_horizontalLayoutGroup.Owner, active: true);
            view.Init(record, myPlayerId.Length > 0 && record.Id == myPlayerId);
            m_instantiatedRecords.Add(view);
            view.GetCanvasGroup().TweenAlpha(1, OPEN_ANIMATION_DURATION).From(0f).SetEase(FADE_EASE).SetUnscaled();
            view.Transform.TweenScale(1, OPEN_ANIMATION_DURATION).From(Vector3.Zero).SetEase(Ease.OutBack).SetUnscaled();
            // The pause is a sixth of the .3 second tween, so about six views are in motion at
            // once.
            yield return Pause.UnscaledSeconds(OPEN_ANIMATION_DELAY);
        }
    }
}
