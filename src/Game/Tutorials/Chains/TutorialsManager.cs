using System.Collections;
using Vantle.Service;

namespace LiveOps;

/// <summary>Runs the tutorial chains of the home scene, one at a time. A chain runs at most once in a row while the scene lives.</summary>
public sealed partial class TutorialsManager : OnlyOne<TutorialsManager>
{
    private const float DelayBetweenChains = .5f;
    private const int FocusOrder = 10000;
    private const float PointerGap = 20, FocusShade = .7f;

    private ChainTutorial[] m_ChainTutorials = [];
    private ChainTutorial? m_CurChainTutorial;
    private readonly RaisedCanvases m_focused = new();
    private UiRect? m_pointerTarget;
    private PointerDirection m_pointerDirection;

    /// <summary>While a chain runs, true swallows every tap.</summary>
    public bool waiting { get; set; }
    /// <summary>When a tap last ended a wait for one. It must not end the next wait as well.</summary>
    internal int LastTapFrame { get; set; }

    public event Action<TutorialId>? onTutorialStarted;
    public event Action<TutorialId>? onTutorialCompleted;

    /// <summary>Null outside the home scene.</summary>
    public static TutorialsManager? Instance => Current;

    public bool Running { get; private set; }
    /// <summary>0 while no chain runs.</summary>
    public TutorialId CurTutorialId => Running && m_CurChainTutorial != null ? m_CurChainTutorial.Id : 0;

    protected override void OnLateFrame()
    {
        m_InputBlocker.SetActive(Running && waiting);
        FollowPointerTarget();
    }

    /// <summary>True if a chain of this id wants to run. It starts only when no other one is running.</summary>
    public bool TriggerTutorial(TutorialId pTutorial, float pDelay) =>
        m_CurChainTutorial?.Id != pTutorial && m_ChainTutorials.Any(chain => chain.Id == pTutorial && TriggerTutorial(chain, pDelay));

    /// <summary>True if the chain wants to run. It starts only when no other one is running.</summary>
    public bool TriggerTutorial(ChainTutorial tutorial, float pDelay)
    {
        if (tutorial == m_CurChainTutorial || !tutorial.ValidateCondition()) return false;
        if (!Running) StartRoutine(IERunTutorial(tutorial, pDelay));
        return true;
    }

    /// <summary>Triggers the first chain that wants to run.</summary>
    public bool AutoRunTutorials(float pDelay) => m_ChainTutorials.Any(chain => TriggerTutorial(chain.Id, pDelay));

    private IEnumerator IERunTutorial(ChainTutorial chain, float delay)
    {
        var data = DataManager.Instance;
        var isComplete = false;
        Running = true;
        m_CurChainTutorial = chain;
        try
        {
            onTutorialStarted?.Invoke(chain.Id);
            waiting = true;
            if (delay > 0) yield return Pause.UnscaledSeconds(delay);
            waiting = false;

            data.Save(now: false);
            data.m_enableAutoSave = false;
            RFirebaseAnalytics.LogEvent("tutorial_begin", "tut_id", chain.Id.ToString());
            Report("tut_started", chain);
            yield return chain.IEProcess();
            data.m_enableAutoSave = true;
            data.Save(now: false);
            Report("tut_finished", chain);
            yield return Pause.Until(() => chain.Stopped);
            isComplete = true;
        }
        finally
        {
            // Also when the chain throws or the scene ends: saving and taps must never stay off.
            data.m_enableAutoSave = true;
            Running = false;
            waiting = false;
            chain.Stopped = true;
            if (!isComplete && this.IsAlive()) PutToolsAway();
        }
        onTutorialCompleted?.Invoke(chain.Id);
        AutoRunTutorials(DelayBetweenChains);
    }

    private static void Report(string name, ChainTutorial chain)
    {
        RFirebaseAnalytics.LogEvent(name, "tut_id", chain.Id.ToString());
        RFirebaseCrashlytics.SetCustomKey(name, chain.Id.ToString());
    }

    // What chains show the player with: a focus, a pointer and a tap catcher.

    /// <summary>Darkens everything but this element, which alone takes taps.</summary>
    public void FocusTo(UiRect pTarget)
    {
        m_inputBlocker2.SetActive(true);
        TutorialLook.Darken(m_inputBlocker2, FocusShade);
        m_focused.Raise(pTarget.Owner, FocusOrder);
    }

    public void DeactivateFocus()
    {
        m_focused.LowerAll();
        TutorialLook.Brighten(m_inputBlocker2, () => m_inputBlocker2.SetActive(false));
    }

    /// <summary>Puts the hand beside an element, and keeps it there when that moves. Null hides the hand.</summary>
    public void PointTo(UiRect? pTarget, PointerDirection pDirection)
    {
        m_pointerTarget = pTarget;
        m_pointerDirection = pDirection;
        m_pointer.SetActive(pTarget != null);
        m_pointer.Angle(pDirection switch
        {
            PointerDirection.Left => 90,
            PointerDirection.Right => -90,
            PointerDirection.Bottom => 180,
            _ => 0,
        });
        FollowPointerTarget();
    }

    public void HidePointer() => PointTo(null, PointerDirection.Top);

    /// <summary>The upright box of screen pixels around an element.</summary>
    public static Area GetScreenRect(UiRect pRect) => WorldPoint.ScreenArea(pRect);

    /// <summary>Null for an element on an overlay canvas, or on none.</summary>
    public static Camera? GetCanvasCamera(UiRect pRect) => pRect.Owner.GetInParents<Canvas>()?.ViewCamera;

    /// <summary>Ends at the next click anywhere; nothing else gets that click.</summary>
    public IEnumerator WaitUserTap()
    {
        var tapped = false;
        m_btnWaitForInput.SetActive(true);
        m_btnWaitForInput.Clicked = () => tapped = true;
        yield return Pause.Until(() => tapped);
        LastTapFrame = Time.FrameNumber;
        m_btnWaitForInput.SetActive(false);
    }

    private void FollowPointerTarget()
    {
        if (m_pointerTarget is not { Owner.IsDestroyed: false }) return;
        var target = GetScreenRect(m_pointerTarget);
        var distance = (target.Size + GetScreenRect(m_pointer.Rect).Size) / 2 + new Vector2(PointerGap * Canvas.ScaleFactor);
        var side = m_pointerDirection switch
        {
            PointerDirection.Left => -Vector2.UnitX,
            PointerDirection.Right => Vector2.UnitX,
            PointerDirection.Bottom => -Vector2.UnitY,
            _ => Vector2.UnitY,
        };
        m_pointer.Rect.Position = WorldPoint.FromScreen(m_pointer.Rect, target.Center + side * distance);
    }

    private void PutToolsAway()
    {
        DeactivateFocus();
        HidePointer();
        m_btnWaitForInput.SetActive(false);
        PanelTutorial.PopAllPanels();
    }
}
