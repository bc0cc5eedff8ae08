using System.Collections;

namespace Vantle.UI;

// Showing and hiding. What a stack asks for during a transition is done after it; direct calls are ignored then.
public partial class PanelController
{
    private const float OnceUsedLifetime = .1f;

    private Action? m_afterShow, m_afterHide;
    /// <summary>Whether the stacks are told when the panel is gone.</summary>
    [NotCopied] private bool m_reportsHide;

    /// <summary>True from the end of showing to the end of hiding.</summary>
    [field: NotCopied] protected bool m_showed { get; private set; }
    [field: NotCopied] protected bool m_isShowing { get; private set; }
    [field: NotCopied] protected bool m_isHiding { get; private set; }

    /// <summary>Shown or about to be; false from the moment it starts to hide.</summary>
    [field: NotCopied] public bool Displayed { get; private set; }
    public bool Transiting => m_isShowing || m_isHiding;

    /// <summary>Panels that outlive scenes need a runner that does so too.</summary>
    private TimerEvents Runner => Owner.Scene == Scenes.Kept ? TimerEventsGlobal.Instance : TimerEventsInScene.Instance;

    /// <summary>Shows a hidden panel without changing any stack. In any other state it does nothing and drops the callback.</summary>
    public void Show(Action? pOnDidShow = null)
    {
        if (Displayed || Transiting) return;
        m_afterShow = pOnDidShow;
        Want(displayed: true);
        OnStackChanged();
    }

    /// <summary>Hides a shown panel without changing any stack. In any other state it does nothing and drops the callback.</summary>
    public void Hide(Action? pOnDidHide = null)
    {
        if (!Displayed || Transiting) return;
        m_afterHide = pOnDidHide;
        Want(displayed: false);
        OnStackChanged();
    }

    internal void ShowForStack() => Want(displayed: true);

    /// <summary>Hides the panel and tells the stacks when it is gone, also if a direct call has begun the hiding.</summary>
    internal void HideForStack(Action? whenGone = null)
    {
        if (!Displayed && !Transiting) return;
        m_reportsHide = true;
        m_afterHide += whenGone;
        Want(displayed: false);
    }

    private (Action? Callback, bool ReportsHide) TakeAfterHide()
    {
        var waiting = (m_afterHide, m_reportsHide);
        m_afterHide = null;
        m_reportsHide = false;
        return waiting;
    }

    /// <summary>Runs all steps of hiding, also for a panel that waits hidden below another.</summary>
    internal void HideWithParent()
    {
        if (Displayed || Transiting) Want(displayed: false);
        else Runner.StartRoutine(RunTransitions(hideFirst: true));
    }

    private void Want(bool displayed)
    {
        if (Displayed == displayed) return;
        Displayed = displayed;
        if (displayed && ParentPanel != null) Owner.SetParent(ParentPanel.Owner);
        if (!Transiting) Runner.StartRoutine(RunTransitions(hideFirst: false));
    }

    /// <summary>Runs transitions until the panel is in the state last asked for, or until a callback has started the next.</summary>
    private IEnumerator RunTransitions(bool hideFirst)
    {
        if (hideFirst) yield return IE_Hide();
        while (!Transiting && m_showed != Displayed) yield return Displayed ? IE_Show() : IE_Hide();
        if (Transiting || m_showed) yield break;

        // Who asked it to hide again before it had begun to show still waits for an answer.
        var (callback, reportsHide) = TakeAfterHide();
        Try(callback);
        if (reportsHide) ParentPanel?.OnAnyChildHide(this);
    }

    private IEnumerator IE_Show()
    {
        m_isShowing = true;
        LockInputWhileTransiting();
        CountShow();
        Try(onWillShow);
        Try(BeforeShowing);
        Owner.SetAsLastSibling();
        if (enableFXTransition) CanvasGroup.GetsReadyFirst = true;
        Try(() => SetActivePanel(true));
        yield return enableFXTransition ? Effect(IE_ShowFX) : null;

        var callback = m_afterShow;
        m_afterShow = null;
        m_showed = true;
        m_isShowing = false;
        LockInputWhileTransiting();
        Try(AfterShowing);
        Try(callback);
        Try(onDidShow);
    }

    private IEnumerator IE_Hide()
    {
        m_isHiding = true;
        LockInputWhileTransiting();
        Try(onWillHide);
        Try(BeforeHiding);
        yield return HideChildren();
        Try(PopAllPanels);
        yield return enableFXTransition ? Effect(IE_HideFX) : null;
        if (!Displayed) yield return HideChildren(); // it may have been opened and closed once more meanwhile, with a popup on it

        var (callback, reportsHide) = TakeAfterHide();
        m_showed = false;
        Try(() => SetActivePanel(false));
        m_isHiding = false;
        LockInputWhileTransiting();
        Try(AfterHiding);
        if (useOnce) Runner.StartRoutine(DestroySoon());
        Try(callback);
        Try(onDidHide);
        if (reportsHide) ParentPanel?.OnAnyChildHide(this);
    }

    private IEnumerator DestroySoon()
    {
        yield return Pause.UnscaledSeconds(OnceUsedLifetime);
        if (this.IsAlive() && !Displayed && !Transiting) Owner.Destroy();
    }

    private void LockInputWhileTransiting()
    {
        if (enableFXTransition) CanvasGroup.Interactable = !Transiting;
    }

    /// <summary>Runs an effect as a routine of its own, so that the panel still shows and hides when the effect throws.</summary>
    private Routine Effect(Func<IEnumerator> effect)
    {
        return Runner.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return effect();
        }
    }

    private void Try(Action? step)
    {
        if (step != null) Guard.Run(step, this);
    }
}
