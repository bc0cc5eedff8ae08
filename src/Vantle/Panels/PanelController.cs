using System.Collections;

namespace Vantle.UI;

/// <summary>
/// A screen or popup. It is shown when pushed onto a stack and hidden when it leaves it; override the steps in between. It also works
/// at time scale 0.
/// </summary>
public abstract class PanelController : PanelStack
{
    private const string m_AnimOpen = "open", m_AnimClose = "close";
    private const float OnceUsedLifetime = .1f, ReadingTime = .5f;

    private static readonly PerRun<Dictionary<(Type Type, string Name), int>> s_sessionShowCounts = new(static () => []);

    private bool m_locked;
    /// <summary>How many times the panel has changed within the last half second.</summary>
    [NotCopied] private int m_recentChanges;

    private Action? m_afterShow, m_afterHide;
    /// <summary>Whether the stacks are told when the panel is gone.</summary>
    [NotCopied] private bool m_reportsHide;

    /// <summary>True makes a fresh copy of the template for every push, and destroys it shortly after hiding.</summary>
    public bool useOnce { get; set; }
    /// <summary>Runs <see cref="IE_ShowFX"/> and <see cref="IE_HideFX"/>, and takes no taps meanwhile.</summary>
    public bool enableFXTransition { get; set; }
    /// <summary>True darkens everything behind the panel. A tap there goes back on the root's top panel.</summary>
    public bool needDimmerOverlay { get; set; } = true;
    public Button? btnBack { get; set; }
    /// <summary>Called each time the panel begins to show.</summary>
    public Action? onWillShow { get; set; }
    /// <summary>Called each time the panel has finished showing.</summary>
    public Action? onDidShow { get; set; }
    /// <summary>Called each time the panel begins to hide.</summary>
    public Action? onWillHide { get; set; }
    /// <summary>Called each time the panel is gone from the screen.</summary>
    public Action? onDidHide { get; set; }

    public CanvasGroup CanvasGroup => Owner.GetOrAdd<CanvasGroup>();
    /// <summary>Whether the panel is locked or, while it has opened others, whether one of those is.</summary>
    public bool IsLocked => StackCount == 0 ? m_locked : Panels.Any(static p => p.IsLocked);
    /// <summary>True while no other panel of its stack lies above it.</summary>
    public bool IsOnTop => ParentPanel?.TopPanel == this;

    /// <summary>Locks or unlocks the panel. A locked panel cannot be closed.</summary>
    public virtual void Lock(bool pLock) => m_locked = pLock;

    /// <summary>False while the panel, or one that it has opened itself, is locked, showing or hiding.</summary>
    /// <param name="blockingPanel">The highest panel that is in the way.</param>
    public bool CanPop([NotNullWhen(false)] out PanelController? blockingPanel)
    {
        blockingPanel = Panels.Prepend(this).LastOrDefault(static p => p.m_locked || p.Transiting);
        return blockingPanel == null;
    }

    /// <summary>True if another panel has opened this one, false if it lies on a root.</summary>
    public bool IsChildPanel() => ParentPanel?.ParentPanel != null;

    /// <summary>Whether the panel's own stack holds another.</summary>
    public bool Contains<T>(T panel) where T : PanelController => Panels.Contains(panel);

    /// <summary>Called once, when the instance has been made from its template and is still inactive.</summary>
    protected internal virtual void Init() { }
    protected virtual void BeforeShowing() { }
    protected virtual void AfterShowing() { }
    protected virtual void BeforeHiding() { }
    protected virtual void AfterHiding() { }
    /// <summary>Called when the panel comes back because the one that had replaced it was closed.</summary>
    public virtual void OnReshow() { }
    protected virtual void SetActivePanel(bool pValue) => Owner.SetActive(pValue);
    /// <summary>Plays the panel's "open" clip, if it has one.</summary>
    protected virtual IEnumerator IE_ShowFX() => PlayClip(m_AnimOpen);
    protected virtual IEnumerator IE_HideFX() => PlayClip(m_AnimClose);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (btnBack != null) btnBack.Clicked += BtnBack_Pressed;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ParentPanel?.Forget(this);
    }

    protected virtual void BtnBack_Pressed()
    {
        var wasDisplayed = Displayed;
        Back();
        if (wasDisplayed && !Displayed) OnClosedByPlayer();
    }

    /// <summary>
    /// Called when the player has closed the panel by its button. A press that the panel refuses, or that closes a popup on it, does not
    /// count.
    /// </summary>
    protected virtual void OnClosedByPlayer() { }

    /// <summary>The Escape key, while this is the highest panel. It does what the close button does, if one is shown.</summary>
    protected internal virtual void OnBackKey()
    {
        if (btnBack is { IsActiveAndEnabled: true }) btnBack.Click();
        else Back();
    }

    /// <summary>Closes the panel, or first the panels that it has opened. It never closes one that lies above it.</summary>
    public virtual void Back()
    {
        if (ParentPanel == null) TopPanel?.Back();
        else if (IsOnTop) ParentPanel.PopChildrenThenParent();
        else Close();
    }

    /// <summary>
    /// Closes the panel because its work is done, wherever it lies, and also while it still opens. What it has opened goes with it, what
    /// lies above it stays. Does nothing to one that is locked or has been left, so it suits answers that come late.
    /// </summary>
    public void Close()
    {
        if (this.IsAlive() && !IsLocked) ParentPanel?.PopAlone(this);
    }

    private IEnumerator PlayClip(string name)
    {
        if (Get<Animator>() is not { Enabled: true } animator || !animator.Has(name)) yield break;
        animator.Unscaled = true;
        animator.Play(name);
        yield return Pause.UnscaledSeconds(animator.Length);
    }

    // How often panels have been shown since the program started.

    private static Dictionary<(Type Type, string Name), int> ShowCounts => s_sessionShowCounts.Value;

    /// <summary>How often panels of this type and this object name have begun to show.</summary>
    public int SessionShowCount => ShowCounts.GetValueOrDefault((GetType(), Name));

    /// <summary>How often panels of exactly this type have begun to show: those of one object name, or all without a name.</summary>
    public static int GetSessionShowCount<T>(string? name = null) where T : PanelController => string.IsNullOrEmpty(name)
        ? ShowCounts.Where(static count => count.Key.Type == typeof(T)).Sum(static count => count.Value)
        : ShowCounts.GetValueOrDefault((typeof(T), name));

    private void CountShow() => ShowCounts[(GetType(), Name)] = SessionShowCount + 1;

    // Showing and hiding. What a stack asks for during a transition is done after it; direct calls are ignored then.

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

    /// <summary>Also raises a panel that is still seen, below others or fading, to the top of its stack.</summary>
    internal void ShowForStack()
    {
        Want(displayed: true);
        Owner.SetAsLastSibling();
    }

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
        LockInput();
        CountShow();
        Try(onWillShow);
        Try(BeforeShowing);
        if (Index == 0 || DisplayOrder == 0) Owner.SetAsLastSibling(); // while it faded, others may have come above it
        if (enableFXTransition) CanvasGroup.GetsReadyFirst = true;
        Try(() => SetActivePanel(true));
        yield return enableFXTransition ? Effect(IE_ShowFX) : null;

        var callback = m_afterShow;
        m_afterShow = null;
        m_showed = true;
        m_isShowing = false;
        LockInput();
        Try(AfterShowing);
        Try(callback);
        Try(onDidShow);
    }

    private IEnumerator IE_Hide()
    {
        m_isHiding = true;
        LockInput();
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
        LockInput();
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

    /// <summary>
    /// Takes no taps for half a second. Call it when the panel shows another page in the place of the one that was tapped, for the second
    /// click of a double click would answer that unread.
    /// </summary>
    public void RefuseHastyTaps()
    {
        m_recentChanges++;
        CanvasGroup.TakesTaps = false;
        Runner.StartRoutine(AllowTaps());

        IEnumerator AllowTaps()
        {
            yield return Pause.UnscaledSeconds(ReadingTime);
            m_recentChanges--;
            if (this.IsAlive()) CanvasGroup.TakesTaps = m_recentChanges == 0;
        }
    }

    /// <summary>False during transitions, and for half a second after a change.</summary>
    internal bool TakesTaps => m_recentChanges == 0 && !(enableFXTransition && Transiting);

    /// <summary>A panel without transitions keeps its group as it has set it.</summary>
    private void LockInput()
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
